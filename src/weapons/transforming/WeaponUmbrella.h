#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Sprite.h"

namespace Game {

// What the umbrella's blows do, open or closed: see `CollisionWeapon`.
struct WeaponUmbrellaData {
    float chocpowerWeapon = 10, chocpowerTete = 31, chocpowerMember = 26, chocpowerSmallMember = 31;
    float damage = 0.07f;
    void describe(Fields& f);
};

// Open, it glides where he aims, and he hangs on it by his hand. Closed again, it rushes there for a moment;
// over the network it does so when it opens. It is white until it can be opened or closed, and then takes its
// fighter's colour.
class WeaponUmbrella : public TimedSkill {
public:
    void describe(Fields& f) override;
    void step() override;
    void SetWeaponColor(Color color, int colorIndex) override;

protected:
    void startRound() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnUsedAgain() override;
    void SetSkillActive(bool active) override;  // open
    void SetReadyEffectActive(bool active) override;
    void SetSkillInActiveState() override { SetSkillCD(_waitTime); }  // the button also closes it

private:
    void paint(Color color);
    void SetRushing(bool rushes);  // the button is grey meanwhile

    float _coverSpeed = 10, _rushSpeed = 10;  // units a second, for a stick that is one unit long
    float _rushTime = 0.5f;                   // seconds
    float _openMass = 8;                      // kilograms: enough for him to hang on it
    Ref<Object> _objCover, _objClosed;
    std::vector<Ref<Sprite>> _cloth;  // what takes the colour
    WeaponUmbrellaData _openData, _closeData;
    const Sound* _closeClip = nullptr;

    Color _color;
    float _closedMass = 0;
    float _openFor = 0, _rushLeft = 0;  // seconds
};

}  // namespace Game

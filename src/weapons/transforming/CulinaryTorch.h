#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/draw/Particles.h"
#include "engine/draw/Sprite.h"

namespace Game {

class WeaponTiggerBullet;

// Burns until he lets go again or its gas is used up, and gets hotter meanwhile. Gas comes back while it is
// off; a bar over his head shows how much there is. Every device counts it by itself.
class CulinaryTorch : public TimedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;

protected:
    void startRound() override;
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnUsedAgain() override { EndSkill(); }
    void SetSkillActive(bool active) override;
    void SetSkillInActiveState() override {}  // the button also puts it out

private:
    void SetEnergy(float energy);
    void SetFireColor();  // by how long it has burnt

    float _addEnergyTime = 10;     // seconds in which it fills; it burns half as long
    std::vector<float> _heatTime;  // seconds until it gets hotter, one less than there are colours
    std::vector<float> _allDamage;
    std::vector<Color> _colors;
    std::vector<Ref<Particles>> _particles;
    Ref<WeaponTiggerBullet> _damageTrigger;
    Ref<Object> _changeBg;  // the bar
    Ref<Sprite> _changeBar;
    const Sound* _audioClip = nullptr;  // when its heat changes

    float _curEnergy = 0;             // 1 is full
    float _curFireTime = 0;           // seconds
    float _emptyFor = 0;              // seconds until the first gas of a round comes
    std::optional<size_t> _curIndex;  // its heat
    bool _burns = false;
};

}  // namespace Game

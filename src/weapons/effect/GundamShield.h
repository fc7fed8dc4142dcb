#pragma once
#include "weapons/parts/Rhythm.h"
#include "weapons/parts/StaysLit.h"

#include "engine/draw/Sprite.h"
#include "engine/physics/Collider.h"

#include <vector>

namespace Game {

// What lies on this tray takes off, one after the other, floats around its fighter's head, turns to the
// nearest enemy's and squirts. Meanwhile there is no tray.
class GundamShield : public StaysLit<TimedSkill> {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void step() override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    void chooseTarget();
    void aimCannons();
    void takeOff();
    void ActiveCannon(int index);

    Ref<Sprite> _objShield;
    Ref<Collider> _colliderShield;
    std::vector<Ref<Object>> _gundamCannons;  // around the head
    float _activeSkillTime = 0.06f;           // seconds from one to the next
    int activeIndex = 0;                      // the next one to take off
    Ref<PlayerRoot> _targetPlayerRoot;
    Rhythm _looksAround;
};

}  // namespace Game

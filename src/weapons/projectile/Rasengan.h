#pragma once
#include "weapons/projectile/ChargedSkill.h"

namespace Game {

// A ball that grows while it is charged. Then it flies off with its fighter behind it, and whoever it meets first is wound up and
// spins.
class Rasengan : public ChargedSkill {
public:
    void describe(Fields& f) override;
    void OnInit(GamingPlayerManager* manager, int playerIndex) override;
    void ResetWeapon() override;
    void step() override;
    void collisionEnter(const Collision& c) override;

protected:
    void OnSkillStart() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetCharging(bool charging) override;
    void SetReadyEffectActive(bool active) override;
    void SetSkillActive(bool active) override;

private:
    void Wind(int fighter);  // counted from 0
    void spin();
    void grow(float size);

    float _flySpeed = 14;           // units a second
    float _damage = 0.2f;           // parts of a full health bar
    float _maxSize = 1;             // when it is charged
    float _leastSize = 0.3f;        // when it is not
    float _spinTime = 1;            // seconds
    float _angularVelocity = -900;  // of whom it has hit, in degrees a second
    float _velocity = 0.1f;         // so many units a second he gets faster in each step
    Ref<Object> _wool;              // around him

    Vec2 _flyDirection;
    float _size = 1;
    Ref<PlayerRoot> _enemy;
    float _spinLeft = 0;  // seconds
};

}  // namespace Game

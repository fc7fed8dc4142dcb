#pragma once
#include "weapons/effect/Keepsakes.h"
#include "weapons/parts/Halt.h"
#include "weapons/projectile/ChargedSkill.h"

namespace Game {

// A ball that grows from nothing while it is charged. Then it flies off with its fighter behind it, and
// whoever it meets first is wound up and spins, pushed to where its fighter aims. After the flight it is gone
// until it charges again.
class Rasengan : public ChargedSkill {
public:
    void describe(Fields& f) override;
    void ResetWeapon() override;
    void step() override;
    void disabled() override;
    void collisionEnter(const Collision& c) override;
    void setSpinTime(float seconds) { _spinTime = seconds; }

protected:
    void undoSkill() override;
    void CheckSkillReady() override;
    void OnSkillStep() override;
    void OnSkillTimeOver() override;
    void SetReadyEffectActive(bool active) override;
    void SetSkillActive(bool active) override;
    void SetSkillInActiveState() override { SetSkillCD(_stateTime + _waitTime); }

private:
    void grow(float size);
    void endFlight();
    void Wind(int fighter);  // counted from 0
    void EnemyRoatate();
    void unwind();

    float _flySpeed = 90;  // units a second; the lighter the ball, the less of that he gets
    float _damage = 0.2f;  // parts of a full health bar
    float _maxSize = 1;    // when it is charged
    float _flySize = 1;    // at the end of a whole flight
    float _spinTime = 2;   // seconds
    float _angularVelocity = 15, _velocity = 2;  // impulses on the hips of whom it has hit, in each step
    Ref<Object> _ball;                           // its picture
    Ref<Object> _needles;  // always in the fist, and never larger: the ball grows on them
    Keepsakes _wool;       // around him

    Vec2 _flyDirection;
    float _size = 0;
    bool _isFlying = false;
    Halt _halt;              // after a flight that met nobody
    Ref<PlayerRoot> _enemy;  // while he spins
    float _spinLeft = 0;     // seconds
};

}  // namespace Game

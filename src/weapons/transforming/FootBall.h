#pragma once
#include "weapons/parts/TimedSkill.h"

#include "engine/physics/Collider.h"

namespace Game {

// Rolls from one foot of its fighter to the other, all by itself, and leaves his hands free. He kicks it
// where he aims. When it has hit somebody, or after a while, it is back at his feet. A kick before the first
// one is allowed misses: it stays where it is for as long.
class FootBall : public TimedSkill {
public:
    void describe(Fields& f) override;
    void step() override;
    void collisionEnter(const Collision& c) override;

protected:
    void startRound() override;
    bool canUseSkill() const override { return _emptyKick <= 0; }
    void OnSkillStart() override;
    void OnSkillReady() override;
    void SetSkillActive(bool active) override;
    void Turn(bool left) override { _isLeft = left; }  // it rolls on

private:
    void Dribble();

    float _skillPower = 150;      // the kick, in newton seconds
    float _hitTime = 0.1f;        // seconds that it still flies on after a hit
    float _crossing = 0.05f;      // the part of the way from foot to foot that it makes in a step
    float _hitTimeOnline = 0.5f;  // the same over the network
    Ref<CircleCollider> _ball;
    float _tempPercentage = 0;  // where it is: 0 at the left foot, 1 at the right one
    float _emptyKick = 0;       // seconds for which it still lies there
    bool _isLeftMove = false;
};

}  // namespace Game

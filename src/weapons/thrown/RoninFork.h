#pragma once
#include "weapons/parts/Halt.h"
#include "weapons/parts/TimedSkill.h"

namespace Game {

// One in each hand. The skill throws the left one, which hits hard; after a second the fighter flies behind
// it, and the right one hits harder. Then it comes back to his hand.
class RoninFork : public TimedSkill {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;
    void collisionEnter(const Collision& c) override;

protected:
    void undoSkill() override { _halt.end(); }
    void OnSkillStart() override;
    void OnSkillStep() override;
    void SetSkillActive(bool active) override;

private:
    void FlytoTrans(bool flies);
    void RebackFork() { _isBacking = true; }
    void StopMove();

    float _speed = 18;                                  // of the fork, in units a second
    float _flyTime = 1, _backTime = 2;                  // seconds after the throw
    float _bodySpeed = 45;                              // of him, in units a second
    float _throwDamage = 0.05f, _normalDamage = 0.02f;  // of the right one, while he flies and else
    float _flightDamage = 0, _heldDamage = 0;           // of the left one, until he flies behind it and else
    Ref<CollisionWeapon> _otherForkCol;
    Ref<Object> _pullEffect;  // on the right one, while he flies
    const Sound *_pullClip = nullptr, *_catchClip = nullptr;

    float _flown = 0;  // seconds since the throw
    Vec2 _course;      // of the thrown one, in units a second
    bool _isPulling = false, _isBacking = false;
    Halt _halt;
};

}  // namespace Game

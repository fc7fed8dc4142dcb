#include "weapons/transforming/FootBall.h"

#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<FootBall> registered("FootBall");
const OnlineWeapon<FootBall> online("NetworkFootBall",
                                    {{"SetSkillActive", "ActiveSkill"}, {"SetSkillCD", "RpcSkillEnd"}});
constexpr float atHisFeet = 0.8f;  // units
}  // namespace

void FootBall::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_skillPower", _skillPower)("_hitTime", _hitTime)("_crossing", _crossing);
    f("_backSpeed", _backSpeed)("_ball", _ball);
}

void FootBall::step() {
    if (!decides() || !_dirPlayer) return;
    TimedSkill::step();
    if (!_isUsingSkill) Dribble();
}

void FootBall::Dribble() {
    _tempPercentage += _isLeftMove ? -_crossing : _crossing;
    if (_tempPercentage <= 0 || _tempPercentage > 1) _isLeftMove = _tempPercentage > 1;
    const Vec2 left = _playerRoot->tranLeftPied->position2(), right = _playerRoot->tranRightPied->position2();
    const Vec2 way = mix(left, right, _tempPercentage) - _rigidbody->position();
    _ball->setTrigger(way.length() > atHisFeet);
    const Vec2 velocity = way.normalized() * std::min(way.length() / Clock::step, _backSpeed);
    _rigidbody->setVelocity(velocity);
    _rigidbody->setAngularVelocity(-velocity.x / _ball->radius() * radiansToDegrees);
}

void FootBall::OnSkillStart() {
    _ball->setTrigger(false);
    _rigidbody->setVelocity({});
    _rigidbody->addImpulse(_fireDir.normalized() * _skillPower);
}

void FootBall::collisionEnter(const Collision& c) {
    if (_isUsingSkill && CollisionWeapon::zoneDamage(c.otherObject(), 1) > 0)
        _curTime = std::min(_curTime, _hitTime);
}

}  // namespace Game

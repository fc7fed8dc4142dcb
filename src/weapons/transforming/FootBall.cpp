#include "weapons/transforming/FootBall.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/lieAsBullet.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<FootBall> registered("FootBall");
const OnlineWeapon<FootBall> online("NetworkFootBall",
                                    {{"SetSkillActive", "ActiveSkill"}, {"SetSkillCD", "RpcSkillEnd"}});
constexpr float buttonWait = 2;    // seconds at the start of later rounds; the stick kicks at once
constexpr float atHisFeet = 1.5f;  // units
constexpr float grip = 20;         // the part of the way to its place that it makes in a second
}  // namespace

void FootBall::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_skillPower", _skillPower)("_hitTime", _hitTime)("_crossing", _crossing);
    f("_hitTimeOnline", _hitTimeOnline)("_ball", _ball);
}

void FootBall::step() {
    if (!decides() || !_dirPlayer) return;
    const bool wasArmed = _isSkillReady,
               isTooEarly = _isStateCooling && !_isUsingSkill && _curTime > Clock::step;
    TimedSkill::step();
    _emptyKick -= Clock::step;
    if (isTooEarly && wasArmed && !_isSkillReady && canUseSkill()) _emptyKick = _stateTime;
    if (_emptyKick > 0) {
        _rigidbody->moveBy({});
        _rigidbody->setAngularVelocity(0);
    } else if (!_isUsingSkill) {
        Dribble();
    }
}

void FootBall::startRound() {
    TimedSkill::startRound();
    _emptyKick = 0;
    if (firstWait() > 0) SetSkillInActiveState();
    else SetSkillCD(buttonWait);
}

void FootBall::OnSkillReady() {
    if (firstWait() > 0) announce(&FootBall::SetSkillCD, 0);  // it was grey
}

void FootBall::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    lieAsBullet(object(), active);
}

void FootBall::Dribble() {
    _tempPercentage += _isLeftMove ? -_crossing : _crossing;
    if (_tempPercentage <= 0 || _tempPercentage > 1) _isLeftMove = _tempPercentage > 1;
    const Vec2 left = _playerRoot->tranLeftPied->position2(), right = _playerRoot->tranRightPied->position2();
    const Vec2 place = mix(left, right, _tempPercentage);
    if (distance(place, _rigidbody->position()) > atHisFeet) {
        _rigidbody->teleport(place, _rigidbody->rotation());
        object().get<SolidWhenFree>()->pass();
    }
    const Vec2 velocity = (place - _rigidbody->position()) * grip;
    _rigidbody->setVelocity(velocity);
    _rigidbody->setAngularVelocity(-velocity.x / _ball->radius() * radiansToDegrees);
}

void FootBall::OnSkillStart() {
    _rigidbody->setVelocity({});
    _rigidbody->addImpulse(_fireDir.normalized() * _skillPower);
}

void FootBall::collisionEnter(const Collision& c) {
    if (_isUsingSkill && isBodyPart(c.otherObject()))
        _curTime = std::min(_curTime, link() ? _hitTimeOnline : _hitTime);
}

}  // namespace Game

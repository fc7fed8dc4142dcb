#include "weapons/projectile/RoboticArm.h"

#include "engine/physics/Physics.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/standsOn.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"
#include "weapons/parts/LeavesWith.h"

namespace Game {

namespace {
const Registered<RoboticArm> registered("RoboticArm");
const OnlineWeapon<RoboticArm> online("NetworkRoboticArm", {{"SetType", "ShowReadySprite"},
                                                            {"SetSkillCD", "RpcSetSkillActiveAndCD"},
                                                            {"SetReadyEffectActive", "RpcHideEffect"}});
constexpr float aligningTime = 0.1f;  // seconds in which the right hand turns like the left one
constexpr float joiningSpeed = 8;     // units a second at which the second wrench comes to the first
constexpr float spin = 700;           // degrees a second

std::array<Body*, 4> armsOf(const PlayerRoot& fighter) {
    return {fighter.transLeftBras->get<Body>(), fighter.transRightBras->get<Body>(),
            fighter.tranHandLeft->get<Body>(), fighter.tranHandRight->get<Body>()};
}
}  // namespace

void RoboticArm::describe(Fields& f) {
    DrawnSkill::describe(f);
    f("_distance", _distance)("_createBulletInterval", _createBulletInterval)("_bulletSpeed", _bulletSpeed);
    f("_minAngle", _minAngle)("_maxAngle", _maxAngle)("_otherEffectObj", _otherEffectObj);
    f("_blueSkillEffect", _blueSkillEffect)("_nut", _nut)("_screw", _screw);
}

void RoboticArm::step() {
    DrawnSkill::step();
    for (int i = 0; const Ref<Object>& sign : _otherEffectObj) sign->show(i++ == kind() && showsSign());
}

void RoboticArm::undoSkill() {
    if (!_isUsingSkill || kind() != Blue) return;
    _pipes.hide();
    root(false);
    releaseArms();
}

void RoboticArm::OnDisarm() {
    Shooting::OnDisarm();
    if (_isUsingSkill && kind() == Blue) releaseArms();
}

void RoboticArm::OnSkillStart() {
    _temptime = 0;
    _firePoint->setLocalRotation({});
    if (kind() == Blue) UseBlueSkill();
}

void RoboticArm::OnSkillStep() {
    if (kind() == Blue) return holdArms();
    if (!wouldLiftHim()) guideTo(*_rightJoint->body(), object().position2(), joiningSpeed);
    CreateBullet();
}

// In the air his hands would draw each other up for as long as it lasts.
bool RoboticArm::wouldLiftHim() const {
    return the<Physics>().gravity() != Vec2() && !standsOn(*_playerRoot->corpsDeAutreStick) &&
           object().position2().y > _rightJoint->body()->position().y;
}

void RoboticArm::OnSkillTimeOver() {
    undoSkill();
    EndSkill();
}

// ---- blue

void RoboticArm::UseBlueSkill() {
    root(true);
    DelayedStrike* pipe = _pipes.TryGetBulletByPool(*this, _blueSkillEffect.get());
    if (!pipe) return;
    LeavesWith::tie(pipe->object(), _playerRoot->object());
    pipe->OnFire(beforeWalls(object().position2() + _fireDir.normalized() * _distance));
}

// In each step, since a paralysis that ends would free them.
void RoboticArm::holdArms() {
    Body &left = *_playerRoot->tranHandLeft->get<Body>(), &right = *_playerRoot->tranHandRight->get<Body>();
    _rightJoint->body()->moveBy({});  // or the stick would pull him along by it
    if (sinceUse() < aligningTime)
        return right.turnBy(wrappedDegrees(left.rotation() - right.rotation()) / 2);
    for (Body* part : armsOf(*_playerRoot)) part->freeze(Freeze::rotation);
}

void RoboticArm::releaseArms() {
    for (Body* part : armsOf(*_playerRoot)) part->release(Freeze::rotation);
}

// ---- yellow

void RoboticArm::CreateBullet() {
    _temptime += Clock::step;
    if (_temptime < _createBulletInterval + Clock::step / 2) return;
    _temptime = 0;
    _isNut = !_isNut;
    ThrownBullet* bullet = _isNut ? _nuts.TryGetBulletByPool(*this, _nut.get())
                                  : _screws.TryGetBulletByPool(*this, _screw.get());
    if (!bullet) return;
    const float crooked = the<Random>().range(_minAngle, _maxAngle);
    _firePoint->setLocalRotation(Rotation::aboutZ(crooked) * _firePoint->localRotation());
    bullet->OnFire(firePlace(), fireAxis() * _bulletSpeed, spin);
}

}  // namespace Game

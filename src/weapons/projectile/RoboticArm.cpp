#include "weapons/projectile/RoboticArm.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/brace.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"

namespace Game {

namespace {
const Registered<RoboticArm> registered("RoboticArm");
const OnlineWeapon<RoboticArm> online("NetworkRoboticArm", {{"SetType", "ShowReadySprite"},
                                                            {"SetSkillCD", "RpcSetSkillActiveAndCD"},
                                                            {"SetReadyEffectActive", "RpcHideEffect"}});
constexpr float offWalls = 0.5f;  // units
constexpr float spin = 700;       // degrees a second
}  // namespace

void RoboticArm::describe(Fields& f) {
    DrawnSkill::describe(f);
    f("_distance", _distance)("_createBulletInterval", _createBulletInterval)("_bulletSpeed", _bulletSpeed);
    f("_minAngle", _minAngle)("_maxAngle", _maxAngle)("_handForce", _handForce);
    f("_blueSkillEffect", _blueSkillEffect)("_nut", _nut)("_screw", _screw);
}

void RoboticArm::step() {
    DrawnSkill::step();
    if (decides() && _rightJoint) _rightJoint->body()->addForce(_direction.normalized() * _handForce);
}

void RoboticArm::undoSkill() {
    if (_isUsingSkill && kind() == Blue) brace(*_playerRoot, false);
}

void RoboticArm::OnSkillStart() {
    _shots.restart();
    if (kind() != Blue) return;
    brace(*_playerRoot, true);
    if (DelayedStrike* pipe = _pipes.TryGetBulletByPool(*this, _blueSkillEffect.get()))
        pipe->OnFire(groundBelow(aimedPlace()));
}

Vec2 RoboticArm::aimedPlace() const {
    const Vec2 from = object().position2(), way = _fireDir.normalized();
    const RayHit wall = the<Physics>().ray(from, way, _distance, the<Layers>().mask("map"));
    return from + way * (wall ? std::max(0.0f, wall.distance - offWalls) : _distance);
}

void RoboticArm::OnSkillStep() {
    if (kind() != Yellow || !_shots.due(_createBulletInterval)) return;
    _isNut = !_isNut;
    ThrownBullet* bullet = _isNut ? _nuts.TryGetBulletByPool(*this, _nut.get())
                                  : _screws.TryGetBulletByPool(*this, _screw.get());
    const float crooked = the<Random>().range(_minAngle, _maxAngle);
    if (bullet) bullet->OnFire(firePlace(), fireAxis().rotated(crooked) * _bulletSpeed, spin);
}

void RoboticArm::OnSkillTimeOver() {
    if (kind() == Blue) brace(*_playerRoot, false);
    EndSkill();
}

}  // namespace Game

#include "weapons/thrown/RoninFork.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/SolidWhenFree.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace Game {

namespace {
const Registered<RoninFork> registered("RoninFork");
const OnlineWeapon<RoninFork> online("NetworkRoninFork", {{"SetReadyEffectActive", "SetEffectActive"}});
constexpr float caughtWithin = 0.5f;  // units
constexpr float halt = 2500;          // units a second each second
constexpr int betweenHits = 15;       // steps
constexpr float thrown = 0.25f;       // of its speed, for whom it hits
}  // namespace

void RoninFork::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_retrunspeed", _retrunspeed)("_flyTime", _flyTime)("_backTime", _backTime);
    f("_bodySpeed", _bodySpeed)("_throwDamage", _throwDamage)("_normalDamage", _normalDamage);
    f("_otherForkCol", _otherForkCol)("_pullEffect", _pullEffect)("_pullClip", _pullClip)("_catchClip",
                                                                                          _catchClip);
    f.operation("FlytoTrans", &RoninFork::FlytoTrans).operation("RebackFork", &RoninFork::RebackFork);
}

void RoninFork::OnInit(GamingPlayerManager* manager, int playerIndex) {
    _gravityScale = _rigidbody->gravityScale();
    TimedSkill::OnInit(manager, playerIndex);
}

void RoninFork::OnSkillStart() {
    _flown = 0;
}

// In the air it passes through everybody, and hurts as often as a blow does.
void RoninFork::triggerEnter(Collider& other) {
    if (!decides() || !_isUsingSkill) return;
    const Object& touched = other.object();
    if (touched.layer() == the<Layers>().number("map")) {
        if (!_isBacking && !other.isTrigger()) _rigidbody->setConstraints(Freeze::all);
    } else if (_collision->TimeCollision < 0 && hurtPart(touched, _collision->DAMAGE)) {
        _collision->TimeCollision = betweenHits;
        throwFighter(touched, _rigidbody->velocity() * thrown);
    }
}

void RoninFork::OnSkillStep() {
    _flown += Clock::step;
    if (_flown < _flyTime) return;
    if (!_isPulling) announce(&RoninFork::FlytoTrans, true);
    if (_flown > _backTime && !_isBacking) {
        haul(*_playerRoot, {}, halt);  // or a pull upwards would shoot him out of the arena
        announce(&RoninFork::RebackFork);
    }

    const Vec2 hand = _playerRoot->tranHandLeft->position2();
    if (!_isBacking) {
        driveTo(*_second->get<Body>(), hand + (object().position2() - hand).normalized(), _bodySpeed);
        return driveTo(*_playerRoot->tranHandLeft->get<Body>(), object().position2(), _bodySpeed);
    }
    if (!flyTo(*_rigidbody, hand, _retrunspeed, caughtWithin)) return;
    haul(*_playerRoot, {}, halt);
    EndSkill();
}

void RoninFork::FlytoTrans(bool flies) {
    if (flies && !_isPulling) PlaySound(_pullClip);
    _isPulling = flies;
    _otherForkCol->DAMAGE = flies ? _throwDamage : _normalDamage;
    _pullEffect->show(flies);
}

void RoninFork::RebackFork() {
    _isBacking = true;
    _rigidbody->setConstraints(Freeze::none);
}

void RoninFork::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active && _isBacking) {
        PlaySound(_catchClip);
        object().get<SolidWhenFree>()->pass();
    }
    _isBacking = false;
    FlytoTrans(false);
    object().get<Collider>()->setTrigger(active);
    _rigidbody->setConstraints(active ? Freeze::rotation : Freeze::none);
    _rigidbody->setGravityScale(active ? 0 : _gravityScale);
    _joint->setEnabled(!active);
    if (!active) return;
    object().pointRight(_fireDir);
    _rigidbody->setVelocity(_fireDir.normalized() * _speed);
}

}  // namespace Game

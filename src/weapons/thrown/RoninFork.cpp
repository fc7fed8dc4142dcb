#include "weapons/thrown/RoninFork.h"

#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/Haul.h"
#include "weapons/parts/LeavesHand.h"
#include "weapons/parts/Tether.h"

namespace Game {

namespace {
const Registered<RoninFork> registered("RoninFork");
const OnlineWeapon<RoninFork> online("NetworkRoninFork", {{"SetReadyEffectActive", "SetEffectActive"}});
constexpr float dragSpeed = 10;     // units a second, times the push of his stick
constexpr float quickestTurn = 20;  // degrees a step
}  // namespace

void RoninFork::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_flyTime", _flyTime)("_backTime", _backTime);
    f("_bodySpeed", _bodySpeed)("_throwDamage", _throwDamage)("_normalDamage", _normalDamage);
    f("_flightDamage", _flightDamage)("_otherForkCol", _otherForkCol)("_pullEffect", _pullEffect);
    f("_pullClip", _pullClip)("_catchClip", _catchClip);
    f.operation("FlytoTrans", &RoninFork::FlytoTrans).operation("RebackFork", &RoninFork::RebackFork);
}

void RoninFork::created() {
    _heldDamage = _collision->DAMAGE;
}

// Over the network his stick also drags the right one.
void RoninFork::step() {
    TimedSkill::step();
    if (!link() || !decides() || _isUsingSkill) return;
    if (const Vec2 way = rightHandsWay(); way != Vec2()) guide(*_second->get<Body>(), way * dragSpeed);
}

void RoninFork::OnSkillStart() {
    _flown = 0;
    lastUntilEnded();
}

// It hits hard once, and flies on through whom it strikes. Thrown back or up by the blow, it would draw its
// fighter over his head, and the right one past him.
void RoninFork::collisionEnter(const Collision& c) {
    if (!decides() || !_isUsingSkill || _isPulling) return;
    _collision->DAMAGE = _heldDamage;
    if (isBodyPart(c.otherObject())) _rigidbody->setVelocity(_course);
}

void RoninFork::OnSkillStep() {
    _flown += Clock::step;
    _course = _rigidbody->velocity();
    if (_flown <= _flyTime) return;
    if (!_isPulling) announce(&RoninFork::FlytoTrans, true);
    Body& hand = *_playerRoot->tranHandLeft->get<Body>();
    if (_flown > _backTime) {
        if (!_isBacking) announce(&RoninFork::RebackFork);
        Tether& tether = *object().get<Tether>();
        tether.pull(distance(hand.position(), _rigidbody->position()));
        if (tether.canBeCaught()) return StopMove();
    }
    const Vec2 way = (_rigidbody->position() - hand.position()).normalized() * _bodySpeed;
    const Vec2 allowed = insideArena(*_playerRoot, way), thrown = _rigidbody->position();
    const Vec2 stop = hand.position() + allowed * Clock::step;
    const Vec2 to(allowed.x == way.x ? thrown.x : stop.x, allowed.y == way.y ? thrown.y : stop.y);
    for (Body* leading : {&hand, _second->get<Body>()}) driveTo(*leading, to, _bodySpeed);
    // Or it would whirl about when he is there.
    _second->get<Body>()->turnTowards(_rigidbody->rotation(), quickestTurn);
}

// All of him stops, or the rest would tear at his hips.
void RoninFork::StopMove() {
    for (Body* part : _playerRoot->object().allBelow<Body>()) part->setVelocity({});
    _halt.begin(*_playerRoot, *this);
    EndSkill();
}

void RoninFork::FlytoTrans(bool flies) {
    if (flies && !_isPulling) PlaySound(_pullClip);
    _isPulling = flies;
    _collision->DAMAGE = _heldDamage;
    _otherForkCol->DAMAGE = flies ? _throwDamage : _normalDamage;
    _pullEffect->show(flies);
}

void RoninFork::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active && _isBacking) PlaySound(_catchClip);
    _isBacking = false;
    FlytoTrans(false);
    if (active) _collision->DAMAGE = _flightDamage;
    LeavesHand& fork = *object().get<LeavesHand>();
    active ? fork.throwAlong(_fireDir, _speed) : fork.takeBack();
}

}  // namespace Game

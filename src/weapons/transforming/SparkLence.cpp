#include "weapons/transforming/SparkLence.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "match/effects/RepeatedEffect.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/fighter/skinad.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/setSolid.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<SparkLence> registered("SparkLence");
const Registered<SparkLenceBodyTigger> registeredBody("SparkLenceBodyTigger");
const OnlineWeapon<SparkLence> online("NetworkSparkLence", {{"SetReadyEffectActive", "RpcSkillReady"},
                                                            {"SetSkillActive", "RpcUseSkill"},
                                                            {"SetSkillCD", "RpcSkillEnd"}});
constexpr float hipsOverSoles = 1.51f, headRadius = 0.6f;  // units
}  // namespace

void SparkLence::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_size", _size)("_growTime", _growTime)("_percentageDamage", _percentageDamage);
    f("_objSparkLence", _objSparkLence)("_shrinkClip", _shrinkClip);
    f("_skillDamage", _skillDamage)("mass", mass)("_bumpEffect", _bumpEffect);
    f.operation("Bump", &SparkLence::Bump);
}

void SparkLence::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    wear(*_skillEffect, "hips");
    putInScene(*_bumpEffect);
    for (const Ref<Collider>& part : _playerRoot->GetColliderList()) {
        if (part->body() == _playerRoot->corpsDeAutreStick.get()) continue;
        auto& contact = part->object().add<SparkLenceBodyTigger>();
        contact.setEnabled(false);
        contact.bumped.add(this, [this](const Object& touched) { TryDamage(touched); });
        _sparkLenceBodyTiggers.emplace_back(&contact);
    }
}

void SparkLence::TryDamage(const Object& touched) {
    if (decides() && hurtPart(touched, _skillDamage)) announce(&SparkLence::Bump, touched.position2());
}

void SparkLence::Bump(Vec2 place) {
    showAnew(*_bumpEffect, place);
}

void SparkLence::step() {
    const float change = (_size - 1) * Clock::step / _growTime;
    const float wanted = _isGiant ? _size : 1;
    if (wanted < _now || (wanted > _now && hasHeadroom()))
        grow(_now + std::clamp(wanted - _now, -change, change));
    TimedSkill::step();
}

// Below a ledge he waits, or it would knock his head off.
bool SparkLence::hasHeadroom() const {
    const ContactFilter map{.useMask = true, .mask = the<Layers>().mask("map"), .triggers = false};
    const Vec2 crown = _playerRoot->tranHead->position2() + Vec2(0, headRadius * _now);
    return the<Physics>().inCircle(crown, headRadius * _now, map).empty();
}

void SparkLence::GameEndResetWeapon() {
    if (_isUsingSkill) EndSkill();
}

void SparkLence::undoSkill() {
    setGiant(false);
    grow(1);
}

void SparkLence::DestroyWeapon() {
    TimedSkill::DestroyWeapon();
    for (const Ref<SparkLenceBodyTigger>& contact : std::exchange(_sparkLenceBodyTiggers, {}))
        if (contact) contact->destroy();
}

void SparkLence::SetSkillActive(bool active) {
    if (!active && _isGiant) PlaySound(_shrinkClip);
    TimedSkill::SetSkillActive(active);
    _objSparkLence->show(!active);
    setSolid(object(), !active);
    setGiant(active);
}

void SparkLence::setGiant(bool giant) {
    if (std::exchange(_isGiant, giant) == giant) return;
    _playerRoot->barre->SetPercentageDamage(giant ? _percentageDamage : 1);
    for (const Ref<SparkLenceBodyTigger>& contact : _sparkLenceBodyTiggers) contact->setEnabled(giant);
    const auto weigh = [&](Body& body) { body.setMass(giant ? body.mass() * mass : body.mass() / mass); };
    for (const Ref<Collider>& part : _playerRoot->GetColliderList()) weigh(*part->body());
    weigh(_dirPlayer->steeringBody());
}

// Everything keeps its place in him, seen from his soles, or the joints would have to pull it there.
// Something else may have changed his size as well.
void SparkLence::grow(float size) {
    const float by = size / std::exchange(_now, size);
    if (by == 1) return;
    const Vec2 soles = _playerRoot->corpsDeAutreStick->position() - Vec2(0, hipsOverSoles * size / by);
    for (const Ref<Collider>& part : _playerRoot->GetColliderList())
        part->object().setLocalScale(part->object().localScale() * by);
    if (!decides()) return;
    const Vec2 fist = _playerRoot->tranHandLeft->position2();
    const Vec2 shift = (fist - soles) * (by - 1);
    for (Body* body : _playerRoot->object().allBelow<Body>()) {
        const bool isPart = body->object().get<skinad>();
        body->object().move(isPart ? (body->position() - soles) * (by - 1) : shift);
    }
    // Not back to where they were.
    _playerRoot->headRigibody->moveBy({});
    _dirPlayer->steeringBody().moveBy({});
}

}  // namespace Game

#include "weapons/transforming/SparkLence.h"

#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/fighter/skinad.h"
#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<SparkLence> registered("SparkLence");
const OnlineWeapon<SparkLence> online("NetworkSparkLence", {{"SetReadyEffectActive", "RpcSkillReady"},
                                                            {"SetSkillActive", "RpcUseSkill"},
                                                            {"SetSkillCD", "RpcSkillEnd"}});
constexpr float hipsOverSoles = 1.51f, headRadius = 0.6f;  // units
}  // namespace

void SparkLence::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_size", _size)("_growTime", _growTime)("_percentageDamage", _percentageDamage);
    f("_objSparkLence", _objSparkLence)("_shrinkClip", _shrinkClip);
}

void SparkLence::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    wear(*_skillEffect, "hips");
}

void SparkLence::step() {
    const float change = (_size - 1) * Clock::step / _growTime;
    if (_wanted < _now || (_wanted > _now && hasHeadroom()))
        grow(_now + std::clamp(_wanted - _now, -change, change));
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

void SparkLence::ResetWeapon() {
    TimedSkill::ResetWeapon();
    grow(1);
}

void SparkLence::DestroyWeapon() {
    _playerRoot->barre->SetPercentageDamage(1);
    grow(1);
    TimedSkill::DestroyWeapon();
}

void SparkLence::SetSkillActive(bool active) {
    if (!active && _wanted > 1) PlaySound(_shrinkClip);
    TimedSkill::SetSkillActive(active);
    _wanted = active ? _size : 1;
    _objSparkLence->show(!active);
    object().get<Collider>()->setTrigger(active);
    _playerRoot->barre->SetPercentageDamage(active ? _percentageDamage : 1);
}

// Everything keeps its place in him, seen from his soles, or the joints would have to pull it there. Something else may have changed his size as well.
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
    for (const Ref<Body>& led : {_playerRoot->headRigibody, _dirPlayer->rb})
        led->moveBy({});  // not back to where it was
}

}  // namespace Game

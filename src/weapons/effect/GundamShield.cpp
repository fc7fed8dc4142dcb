#include "weapons/effect/GundamShield.h"

#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Follower.h"
#include "weapons/parts/pointAlong.h"

namespace Game {

namespace {
const Registered<GundamShield> registered("GundamShield");
const OnlineWeapon<GundamShield> online("NetworkGundamShield", {{"ActiveCannon", "RpcActiveCannon"},
                                                                {"SetSkillActive", "RpcUseSkill"},
                                                                {"SetReadyEffectActive", "RpcSkillReady"},
                                                                {"SetSkillCD", "RpcSkillEnd"}});
constexpr float staysOnTarget = 0.5f;  // seconds
}  // namespace

void GundamShield::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_objShield", _objShield)("_colliderShield", _colliderShield);
    f("_gundamCannons", _gundamCannons)("_activeSkillTime", _activeSkillTime);
    f.operation("ActiveCannon", &GundamShield::ActiveCannon);
}

void GundamShield::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    for (const Ref<Object>& cannon : _gundamCannons) {
        putInScene(*cannon);
        cannon->get<Follower>()->target = _playerRoot->tranHead;
    }
}

void GundamShield::step() {
    TimedSkill::step();
    // Their straws are below, on every device.
    for (const Ref<Object>& cannon : _gundamCannons) pointAlong(*cannon, cannon->right());
}

void GundamShield::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _objShield->setEnabled(!active);
    _colliderShield->setEnabled(!active);
    if (active) return;
    for (const Ref<Object>& cannon : _gundamCannons) cannon->hide();
}

void GundamShield::OnSkillStart() {
    activeIndex = 0;
    _looksAround.restart();
}

void GundamShield::OnSkillStep() {
    chooseTarget();
    aimCannons();
    takeOff();
}

void GundamShield::chooseTarget() {
    if (_looksAround.due(staysOnTarget) || !_targetPlayerRoot || _targetPlayerRoot->barre->Hp <= 0)
        _targetPlayerRoot = &nearestEnemy();
}

void GundamShield::aimCannons() {
    const Vec2 face = _targetPlayerRoot->tranHead->position2();
    for (const Ref<Object>& cannon : _gundamCannons) cannon->pointRight(face - cannon->position2());
}

void GundamShield::takeOff() {
    const auto next = static_cast<size_t>(activeIndex);
    const float due = _activeSkillTime * static_cast<float>(next + 1);
    if (next >= _gundamCannons.size() || sinceUse() + Clock::step / 2 < due) return;
    _gundamCannons[next]->setPosition(object().position2());
    announce(&GundamShield::ActiveCannon, activeIndex++);
}

void GundamShield::ActiveCannon(int index) {
    if (index < 0 || index >= std::ssize(_gundamCannons)) return;
    _gundamCannons[static_cast<size_t>(index)]->show();
}

}  // namespace Game

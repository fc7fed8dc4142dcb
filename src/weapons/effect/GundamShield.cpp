#include "weapons/effect/GundamShield.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<GundamShield> registered("GundamShield");
const OnlineWeapon<GundamShield> online("NetworkGundamShield", {{"ActiveCannon", "RpcActiveCannon"},
                                                                {"SetSkillActive", "RpcUseSkill"},
                                                                {"SetReadyEffectActive", "RpcSkillReady"},
                                                                {"SetSkillCD", "RpcSkillEnd"}});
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
        _offsets.emplace_back(cannon->localPosition());
        putInScene(*cannon);
    }
}

void GundamShield::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _objShield->setEnabled(!active);
    _colliderShield->setEnabled(!active);
    if (active) return;
    for (const Ref<Object>& cannon : _gundamCannons) cannon->hide();
}

void GundamShield::OnSkillStep() {
    const Vec2 head = _playerRoot->tranHead->position2();
    const Object& target = *nearestEnemy().tranHead;
    for (size_t i = 0; i < _gundamCannons.size(); ++i) {
        Object& cannon = *_gundamCannons[i];
        cannon.setPosition(head + _offsets[i]);
        cannon.pointRight(target.position2() - cannon.position2());
    }
    const float since = _stateTime - _curTime;
    if (activeIndex < static_cast<int>(_gundamCannons.size()) &&
        since + Clock::step / 2 >= _activeSkillTime * static_cast<float>(activeIndex + 1))
        announce(&GundamShield::ActiveCannon, activeIndex++);
}

void GundamShield::ActiveCannon(int index) {
    if (index >= 0 && index < std::ssize(_gundamCannons)) _gundamCannons[static_cast<size_t>(index)]->show();
}

}  // namespace Game

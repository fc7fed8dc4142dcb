#include "weapons/projectile/AmethystWand.h"

#include "engine/time/Calls.h"
#include "match/fighter/AbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<AmethystWand> registered("AmethystWand");
const OnlineWeapon<AmethystWand> online("NetworkAmethystWand",
                                        {{"SetSkillActive", "RPCSetSkillActive"},
                                         {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                         {"SetSkillCD", "RPCSetSkillCD"}});
}  // namespace

void AmethystWand::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_lessenTime", _lessenTime)("_weaponScale", _weaponScale)("_damage", _damage)("_bullet", _bullet);
    f("_pucker", _puckers.original);
    f.operation("SetEnemyWeapon", &AmethystWand::SetEnemyWeapon).operation("Pucker", &AmethystWand::Pucker);
}

void AmethystWand::OnSkillStart() {
    AmethystWandBullet* bolt = _bullets.TryGetBulletByPool(*this, _bullet.get());
    if (!bolt) return;
    if (!bolt->metWeapon.hasListeners()) {
        bolt->metFighter.add(this, &AmethystWand::SetEnemy);
        bolt->metWeapon.add(this, &AmethystWand::OnWeapon);
    }
    bolt->OnFire(firePlace(), fireAxis());
}

void AmethystWand::undoSkill() {
    cancelCalls();
    while (!_allEnemyWeapon.empty()) GiveSizeBack();
    _puckers.takeBack();
    for (const Ref<PlayerRoot>& enemy : std::exchange(_allEnemy, {}))
        if (enemy) enemy->abnormalState->ExitAbnormalState(AbnormalType::Lessen);
}

void AmethystWand::SetEnemy(PlayerRoot& fighter) {
    if (std::count(_allEnemy.begin(), _allEnemy.end(), &fighter) == 0) _allEnemy.emplace_back(&fighter);
    takeHealth(fighter, _damage);
    AbnormalState& states = *fighter.object().get<AbnormalState>();
    if (states.isActive(AbnormalType::Lessen)) return;
    states.EnterAbnormalState(AbnormalType::Lessen, _lessenTime);
    announce(&AmethystWand::Pucker, fighter.playerIndex);
}

void AmethystWand::Pucker(int fighter) {
    if (const PlayerRoot* sour = fighterAt(fighter)) _puckers.give(*sour->tranHead->find("face"));
}

void AmethystWand::OnWeapon(PlayerRoot& fighter) {
    announce(&AmethystWand::SetEnemyWeapon, fighter.playerIndex);
}

void AmethystWand::SetEnemyWeapon(int fighter) {
    const PlayerRoot* enemy = fighterAt(fighter);
    NewWeaponBase* held = enemy ? enemy->object().getBelow<NewWeaponBase>() : nullptr;
    if (!held || std::count(_allEnemyWeapon.begin(), _allEnemyWeapon.end(), held) > 0) return;
    _allEnemyWeapon.emplace_back(held);
    held->shrink(*this, _weaponScale);
    after(_lessenTime, this, [this] { GiveSizeBack(); });
}

void AmethystWand::GiveSizeBack() {
    if (const Ref<NewWeaponBase>& small = _allEnemyWeapon.front()) small->unshrink(*this);
    _allEnemyWeapon.erase(_allEnemyWeapon.begin());
}

}  // namespace Game

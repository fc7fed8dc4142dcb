#include "weapons/projectile/AmethystWand.h"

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

// When he falls, nobody would be left to end what it does to others.
void AmethystWand::disabled() {
    if (_playerRoot && !_playerRoot->object().ownFlag()) UpdateEnemyWeaponState(true);
}

void AmethystWand::step() {
    UpdateEnemyWeaponState(false);
    TimedSkill::step();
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
    UpdateEnemyWeaponState(true);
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
    const auto isIt = [held](const Small& small) { return small.weapon == held; };
    if (!held || std::any_of(_allEnemyWeapon.begin(), _allEnemyWeapon.end(), isIt)) return;
    _allEnemyWeapon.push_back({held, the<Clock>().seconds() + static_cast<double>(_lessenTime)});
    held->shrink(*this, _weaponScale);
}

void AmethystWand::UpdateEnemyWeaponState(bool all) {
    const double now = the<Clock>().seconds();
    std::erase_if(_allEnemyWeapon, [&](const Small& small) {
        if (!all && now < small.until) return false;
        if (small.weapon) small.weapon->unshrink(*this);
        return true;
    });
}

}  // namespace Game

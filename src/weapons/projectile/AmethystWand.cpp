#include "weapons/projectile/AmethystWand.h"

#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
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
    f("_lessenTime", _lessenTime)("_weaponScale", _weaponScale)("_bullet", _bullet);
    f.operation("SetEnemyWeapon", &AmethystWand::SetEnemyWeapon);
}

void AmethystWand::ResetWeapon() {
    Shooting::ResetWeapon();
    UpdateEnemyWeaponState(true);
}

void AmethystWand::DestroyWeapon() {
    UpdateEnemyWeaponState(true);
    Shooting::DestroyWeapon();
}

void AmethystWand::step() {
    UpdateEnemyWeaponState(false);
    TimedSkill::step();
}

void AmethystWand::OnSkillStart() {
    AmethystWandBullet* bolt = _bullets.TryGetBulletByPool(*this, _bullet.get());
    if (!bolt) return;
    if (!bolt->metWeapon.hasListeners()) bolt->metWeapon.add(this, &AmethystWand::OnWeapon);
    bolt->OnFire(aimedTip(), _fireDir);
}

void AmethystWand::OnWeapon(const PlayerRoot& fighter) {
    announce(&AmethystWand::SetEnemyWeapon, fighter.playerIndex);
}

void AmethystWand::SetEnemyWeapon(int fighter) {
    const PlayerRoot& enemy = *_playerRoot->gamingPlayerManager->playerRoots.at(static_cast<size_t>(fighter));
    const NewWeaponBase* held = enemy.object().getBelow<NewWeaponBase>();
    if (!held) return;
    Object& weapon = held->object();
    const auto isIt = [&weapon](const Small& small) { return small.weapon == &weapon; };
    if (std::any_of(_allEnemyWeapon.begin(), _allEnemyWeapon.end(), isIt)) return;
    const Vec3 size = weapon.localScale();
    _allEnemyWeapon.push_back({&weapon, size, the<Clock>().seconds() + static_cast<double>(_lessenTime)});
    weapon.setLocalScale(size * _weaponScale);
}

// One that has got another size by its own skill meanwhile keeps that.
void AmethystWand::UpdateEnemyWeaponState(bool all) {
    const double now = the<Clock>().seconds();
    std::erase_if(_allEnemyWeapon, [&](const Small& small) {
        if (!all && now < small.until) return false;
        if (small.weapon && small.weapon->localScale() == small.before * _weaponScale)
            small.weapon->setLocalScale(small.before);
        return true;
    });
}

}  // namespace Game

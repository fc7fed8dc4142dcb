#include "weapons/thrown/BulletMewtwo.h"

#include "match/weapons/NewWeaponManager.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletMewtwo> registered("BulletMewtwo");
const Online<BulletMewtwo> online("NetworkBulletMewtwo");
}  // namespace

void BulletMewtwo::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_pointEffect", _pointEffect);
}

Vec2 BulletMewtwo::OnCome(const Release& release) {
    SetColliderMask(release.playerIndex);
    return BulletPokemon::OnCome(release);
}

// Forces count only where the match is decided, so nobody else needs to hear of it.
void BulletMewtwo::SetColliderMask(int playerIndex) {
    _pointEffect->setMask(NewWeaponManager::enemyMask(playerIndex));
}

}  // namespace Game

#include "weapons/projectile/AmethystWandBullet.h"

#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace {
const Registered<AmethystWandBullet> registered("AmethystWandBullet");
const Online<AmethystWandBullet> online("NetworkAmethystWandBullet",
                                        {{"PlayHit", "NetworkAmethystWand::HideBullet"}}, Moved::everywhere);
}  // namespace

void AmethystWandBullet::describe(Fields& f) {
    StraightBullet::describe(f);
    f("_lessenTime", _lessenTime);
}

bool AmethystWandBullet::OnTouch(const Object& touched) {
    const PlayerRoot* fighter = Game::fighterOf(touched);
    if (fighter && touched.hasTag("arme")) metWeapon(*fighter);
    if (!StraightBullet::OnTouch(touched)) return false;
    fighter->abnormalState->EnterAbnormalState(AbnormalType::Lessen, _lessenTime);
    return true;
}

#include "weapons/projectile/VomenEffect.h"

#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"

namespace {
const Registered<VomenEffect> registered("VomenEffect");
}

void VomenEffect::describe(Fields& f) {
    WeaponTiggerBullet::describe(f);
    f("_bigHeadTime", _bigHeadTime);
}

void VomenEffect::swell(const Object& touched, float seconds) {
    const PlayerRoot* fighter = Game::fighterOf(touched);
    if (fighter && !touched.hasTag("arme"))
        fighter->abnormalState->EnterAbnormalState(AbnormalType::BigHead, seconds);
}

#include "weapons/classic/ClimateBubble.h"

#include "match/effects/PushAway.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace {
const Registered<ClimateBubble> registered("ClimateBubble");
const Online<ClimateBubble> online("NetworkClimateBubble");
}  // namespace

void ClimateBubble::triggerEnter(Collider& other) {
    if (!decides() || _tempTimeCollision >= 0) return;
    _tempTimeCollision = TimeCollision;
    if (const PlayerRoot* fighter = Game::fighterOf(other.object()))
        Game::takeHealth(*fighter, CollisionWeapon::zoneDamage(other.object(), DAMAGE));
}

void ClimateBubble::SetLayerMask(uint32_t pushed) {
    object().get<PushAway>()->colliderMask = pushed;
}

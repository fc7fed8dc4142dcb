#include "weapons/classic/ClimateBubble.h"

#include "engine/physics/Collider.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace {
const Registered<ClimateBubble> registered("ClimateBubble");
const Online<ClimateBubble> online("NetworkClimateBubble");
}  // namespace

void ClimateBubble::triggerEnter(Collider& other) {
    if (!decides() || _tempTimeCollision >= 0) return;
    _tempTimeCollision = TimeCollision;
    Game::hurtPart(other.object(), DAMAGE);
}

#include "weapons/projectile/WallFailCollision.h"

#include "engine/object/Layers.h"
#include "network/match/Twin.h"

namespace {
const Registered<WallFailCollision> registered("WallFailCollision");
const Online<WallFailCollision> online("NetworkWallFailCollision");
}  // namespace

void WallFailCollision::collisionEnter(const Collision& c) {
    const bool isMap = c.otherObject().layer() == the<Layers>().number("map");
    if (isFlying() && decides() && isMap) landed(object().position2());
    ThrownBullet::collisionEnter(c);
}

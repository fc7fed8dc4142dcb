#include "match/effects/PushAway.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "match/effects/isHeld.h"
#include "match/state/TeamBattleManager.h"

namespace {
const Registered<PushAway> registered("PushAway");

bool pushes(int own, int other) {
    return !TeamBattleManager::isWeaponLayer(own) || TeamBattleManager::enemyMask(own) >> other & 1;
}
}  // namespace

void PushAway::triggerStay(Collider& other) {
    Body* body = other.body();
    if (!body || body->type() != BodyType::dynamic) return;
    if (!pushes(object().layer(), other.object().layer())) return;
    const Vec2 way = _along ? object().right() : (body->position() - object().position2()).normalized();
    const bool isWeapon = other.object().hasTag("arme") && isHeld(*body);
    body->addForce(way * (_acceleration * body->mass() + (isWeapon ? _onWeapons : 0)));
}

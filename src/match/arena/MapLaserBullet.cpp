#include "match/arena/MapLaserBullet.h"

#include "engine/physics/Collider.h"
#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/state/Announcing.h"

namespace {
const Registered<MapLaserBullet> registered("MapLaserBullet");
}

void MapLaserBullet::collisionEnter(const Collision& c) {
    const Object& other = c.otherObject();
    const PlayerRoot* fighter = isPartOfFighter(other) ? other.getAbove<PlayerRoot>() : nullptr;
    if (!fighter && !other.hasTag("sol") && !isInNetworkMatch()) return;
    if (fighter) fighter->barre->TakeDamage(damage);
    _endEffect.showAt(object().position2());
    object().hide();
}

bool MapLaserBullet::isInNetworkMatch() const {
    const Announcing* shooter = object().getAbove<Announcing>();
    return shooter && shooter->link();
}

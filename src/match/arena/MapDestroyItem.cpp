#include "match/arena/MapDestroyItem.h"

#include "engine/network/Network.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Joint.h"

namespace {

const Registered<MapDestroyItem> registered("MapDestroyItem");

template <class Part> void takeFrom(const Object& piece) {
    if (Part* part = piece.get<Part>()) part->destroy();
}

}  // namespace

void MapDestroyItem::created() {
    if (the<Network>().serverActive()) return;
    for (const Ref<Object>& piece : _destroyItems) {
        if (!piece) continue;
        takeFrom<HingeJoint>(*piece);
        takeFrom<Collider>(*piece);
        takeFrom<Body>(*piece);
    }
}

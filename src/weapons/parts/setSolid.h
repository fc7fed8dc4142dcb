#pragma once
#include "engine/physics/Collider.h"
#include "match/weapons/SolidWhenFree.h"

namespace Game {

// A held weapon that isn't solid neither blocks nor deals its blows. With a `SolidWhenFree` it waits for room
// before it does again.
inline void setSolid(Object& held, bool solid) {
    bool changed = false;
    for (Collider* own : held.all<Collider>()) {
        changed |= own->isTrigger() == solid;
        own->setTrigger(!solid);
    }
    if (auto* careful = held.get<SolidWhenFree>(); careful && solid && changed) careful->pass();
}

}  // namespace Game

#pragma once
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace Game {

// What he holds slides over the floor: it would catch there, and he would drag it behind him. What he has
// thrown lies still.
inline void setSliding(const engine::Object& weapon, bool slides) {
    for (engine::Collider* part : weapon.allBelow<engine::Collider>(engine::Hidden::include)) {
        if (part->object().getAbove<engine::Body>() != weapon.get<engine::Body>()) continue;
        engine::SurfaceMaterial surface = part->surface();
        surface.friction = slides ? 0 : engine::SurfaceMaterial().friction;
        part->setSurface(surface);
    }
}

}  // namespace Game

#pragma once
#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/prelude.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/SolidWhenFree.h"

namespace Game {

// How far a beam of light gets: to the map, or to the first that belongs to an enemy. Whose enemy tells the
// layer of what sends it.
struct Beam {
    Beam(const Object& sender, Vec2 from, Vec2 way)
        : hit(the<Physics>().ray(from, way, reach,
                                 TeamBattleManager::enemyMask(solidLayer(sender)) |
                                     the<Layers>().mask("map"))),
          end(hit ? hit.point : from + way * reach) {}

    static constexpr float reach = 50;  // units
    RayHit hit;
    Vec2 end;
};

}  // namespace Game

#pragma once
#include "engine/base/Ref.h"
#include "engine/physics/Shapes.h"

#include <cstdint>
#include <memory>
#include <vector>

class b2Fixture;

namespace engine {

class Object;
class Presence;
struct TouchingPair;

// What the physics keeps for a collider that was shown at least once.
struct ColliderState {
    uint64_t number = 0;  // in order of their first showing; tells the order of events and answers
    std::shared_ptr<Presence> presence;
    Presence* carrier = nullptr;  // whose body its fixtures belong to; nothing while it is hidden or off
    Ref<Object> bearer;  // the carrier's object, which hears of contacts too; stays when it is hidden
    Affine frame;        // from its own units to that body's
    int layer = 0;
    float areaFactor = 0;  // how much its first scale enlarged it; the mass stays with that
    std::vector<ColliderPiece> pieces;
    std::vector<b2Fixture*> fixtures;
    std::vector<TouchingPair*> touches;
};

}  // namespace engine

#pragma once
#include "engine/base/Vec.h"

class PlayerRoot;
namespace engine {
class Body;
}

namespace Game {

// Draws the whole fighter along at this speed, getting faster by no more than so many units a second each second. Light parts and heavy ones
// move alike, so that nothing tears, and a wall or another fighter still stops him. To be called in every step.
void haul(const PlayerRoot& fighter, engine::Vec2 velocity, float acceleration);

// Lets something fly to a place. Answers whether it is nearer than that already.
bool flyTo(engine::Body& thing, engine::Vec2 place, float speed, float near);

// Whoever hangs on this body rides where he aims, and hangs still in the air while his stick rests.
void ride(engine::Body& carrier, engine::Vec2 direction, float force);

}  // namespace Game

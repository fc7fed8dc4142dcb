#pragma once
#include "engine/base/Vec.h"

class PlayerRoot;
namespace engine {
class Body;
}

namespace Game {

// Draws the whole fighter along at this speed, getting faster by no more than so many units a second each
// second. Light parts and heavy ones move alike, so that nothing tears, and a wall or another fighter still
// stops him. Call it in every step.
void haul(const PlayerRoot& fighter, engine::Vec2 velocity, float acceleration);

// What is left of a velocity when something of this size slides along the walls and floors that it would
// reach in the coming step.
engine::Vec2 alongWalls(engine::Vec2 from, float radius, engine::Vec2 velocity);

// The same for a whole fighter: neither his hips nor his head, which would be the first to be torn off, get
// into a wall.
engine::Vec2 alongWalls(const PlayerRoot& fighter, engine::Vec2 velocity);

// Moves a hand, or what it holds, as far as his arm lets it. It stops short of walls. Call it in every step.
void guide(engine::Body& hand, engine::Vec2 velocity);
void guideTo(engine::Body& hand, engine::Vec2 place, float speed);  // and no farther

// The same for a skill that takes him along: it goes ahead and drags him behind it.
void drive(engine::Body& leading, engine::Vec2 velocity);
void driveTo(engine::Body& leading, engine::Vec2 place, float speed);

// Whirls what he holds, forwards over the top. Who points straight up or down has no side to whirl to: with
// each tremble of his thumb it would turn back over his head, and carry him up.
void whirl(engine::Body& held, engine::Vec2 aim, float force);

// Lets something fly to a place. Answers whether it is nearer than that already.
bool flyTo(engine::Body& thing, engine::Vec2 place, float speed, float near);

// Whoever hangs on this body rides where he aims, and hangs still in the air while his stick rests.
void ride(engine::Body& carrier, engine::Vec2 direction, float force);

}  // namespace Game

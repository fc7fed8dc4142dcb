#pragma once
#include "engine/base/Vec.h"

class PlayerRoot;
namespace engine {
class Object;
}

// How beams, flames and other things that are no `CollisionWeapon` hurt whom they touch. Damages are parts of
// a full health bar.
//
// A raised shield stops all that weapons do but push. Who asks here whom he has met, and takes health by
// `takeHealth`, keeps to that. The few that no shield stops ask for `fighterOf`, and their templates say why.
namespace Game {

PlayerRoot* fighterOf(const engine::Object& part);  // whose body or weapon this is
bool isBodyPart(const engine::Object& part);        // head, torso or limb
bool isRaisedShield(const engine::Object& thing);
// Whom a touch of this part hits: nobody when it is no part of a body, or his shield is up.
PlayerRoot* struckFighter(const engine::Object& part);
PlayerRoot* reachedFighter(const engine::Object& part);  // the same, but a touch of what he holds counts too

// A hit and its damage are two things. Where damage is off, hits still push, sound and bring their states.
bool damageCounts();
void takeHealth(const PlayerRoot& fighter, float damage);
void takeHealthAnyway(const PlayerRoot& fighter, float damage);  // even in a match without damage
// Hits whom `struckFighter` names, and answers whether there is somebody.
bool hurtFighter(const engine::Object& part, float damage);
bool hurtPart(const engine::Object& part, float damage);  // the same, but the head takes most and limbs least

// Of the hit, 0 to 1. What only pushes is heard in full.
float loudnessOf(float damage);

float massOf(const PlayerRoot& fighter);  // with what he holds
// Everything of him gets faster by this, in units a second: who is thrown by one limb is torn apart.
void throwFighter(const engine::Object& part, engine::Vec2 by);

// He and what he holds go through others until nobody is inside them any more. For whoever appears where
// somebody may stand.
void passUntilFree(const PlayerRoot& fighter);

}  // namespace Game

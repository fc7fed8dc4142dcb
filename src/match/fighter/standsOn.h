#pragma once
#include "engine/physics/Physics.h"

// What feet may jump off.
bool isGround(const engine::Object& object);

// What a fighter's feet reach from his hips: nothing while he is in the air.
engine::RayHit standsOn(const engine::Body& hips);

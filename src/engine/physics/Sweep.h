#pragma once
#include <box2d/b2_math.h>

class b2Fixture;

namespace engine {

class JointedGroup;
class Presence;
class Simulation;

// Ways that are too long for the solver, which moves a body by 8 units a step at most.

// Brings whole jointed groups to where their bodies are asked to go when that is too far: at once, but not through walls. Along a
// wall or floor they slide on. Pose and speeds stay.
void shiftGroups(Simulation& simulation);

// Tells the triggers of a body of everything between two of its places.
void reportPassed(Presence& presence, const b2Transform& from, const b2Transform& to);

}  // namespace engine

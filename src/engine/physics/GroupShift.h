#pragma once

namespace engine {

class Simulation;

// The solver moves a body by 8 units a step at most. Where a body is asked to go farther, this brings its
// whole jointed group there: at once, but not through walls; along walls and floors it slides on. Pose and
// speeds stay.
void shiftGroups(Simulation& simulation);

}  // namespace engine

#pragma once

class b2World;

namespace engine {

// The solver shares a correction by mass, and against contacts; so what is light between heavy things, or
// caught behind an edge, stays apart from its neighbour. After a step this draws the two ends of such hinges
// together, both alike. Speeds and turns stay as they are, and so do hinges that are meant to break.
void closeHinges(b2World& world, float widerThan);

}  // namespace engine

#pragma once
#include <box2d/b2_math.h>

namespace engine {

class Presence;

// Tells the triggers of a body, and what they met, of everything between an earlier place of the body and the
// present one.
void tellPassed(Presence& presence, const b2Transform& from);

}  // namespace engine

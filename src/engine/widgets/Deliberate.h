#pragma once
#include "engine/object/Object.h"

namespace engine {

// Beside a Button: not even the second half of a slow double tap presses it. For what costs something, begins a fight, or closes a page
// that has only just opened.
class Deliberate : public Component {};

}  // namespace engine

#pragma once
#include "engine/object/Component.h"

// Marks a body of a fighter that paralysis and portals leave alone.
class teleportable : public engine::Component {};

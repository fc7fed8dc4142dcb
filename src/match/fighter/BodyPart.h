#pragma once
#include "engine/object/Object.h"

// A fighter's head, torso or limb; neither what he holds nor his shield.
inline bool isPartOfFighter(const engine::Object& object) {
    return object.hasTag("pointfaible") || object.hasTag("membre") || object.hasTag("tete");
}

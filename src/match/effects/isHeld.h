#pragma once
#include "engine/prelude.h"

#include "engine/physics/Body.h"
#include "engine/physics/Joint.h"

// Somebody has this weapon in his hand: it neither flies nor lies about.
inline bool isHeld(const Body& weapon) {
    const AnchoredJoint* hand = weapon.object().get<AnchoredJoint>();
    return hand && hand->isEnabled();
}

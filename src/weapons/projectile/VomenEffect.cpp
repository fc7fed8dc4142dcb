#include "weapons/projectile/VomenEffect.h"

#include "engine/physics/Collider.h"

namespace {
const Registered<VomenEffect> registered("VomenEffect");
}

void VomenEffect::triggerStay(Collider& other) {
    touched(other.object());
}

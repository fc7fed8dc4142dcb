#include "match/fighter/Ankle.h"

#include <algorithm>

namespace {
const Registered<Ankle> registered("Ankle");
}

void Ankle::frame() {
    const float leg = wrappedDegrees(object().parent()->degrees());
    object().setLocalRotation(Rotation::aboutZ(-std::clamp(leg, -_bends, _bends)));
}

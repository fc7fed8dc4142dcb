#include "match/fighter/Ankle.h"

#include <algorithm>

namespace {
const Registered<Ankle> registered("Ankle");
constexpr float bends = 40;  // degrees to either side
}  // namespace

void Ankle::frame() {
    const float leg = wrappedDegrees(object().parent()->degrees());
    object().setLocalRotation(Rotation::aboutZ(-std::clamp(leg, -bends, bends)));
}

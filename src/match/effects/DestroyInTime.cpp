#include "match/effects/DestroyInTime.h"

namespace {
const Registered<DestroyInTime> registered("DestroyInTime");
}

void DestroyInTime::step() {
    if (++time < timeToDesactive) return;
    time = 0;
    object().hide();
}

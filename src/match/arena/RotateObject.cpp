#include "match/arena/RotateObject.h"

namespace {
const Registered<RotateObject> registered("RotateObject");
}

void RotateObject::step() {
    if (decides()) object().turn(_speed * Clock::step);
}

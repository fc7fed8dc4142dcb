#include "match/arena/MapRotateObject.h"

#include <algorithm>

namespace {
const Registered<MapRotateObject> registered("MapRotateObject");
}

void MapRotateObject::describe(Fields& f) {
    f("left", left)("right", right)("rotateSpeed", rotateSpeed);
}

void MapRotateObject::step() {
    if (!decides()) return;
    const float way = rotateSpeed * Clock::step;
    angle = std::clamp(angle + (flag ? way : -way), left, right);
    if (angle == (flag ? right : left)) flag = !flag;
    object().setRotation(Rotation::aboutZ(angle));
}

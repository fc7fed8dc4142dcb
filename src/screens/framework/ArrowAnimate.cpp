#include "screens/framework/ArrowAnimate.h"

#include <algorithm>

namespace {
const Registered<ArrowAnimate> registered("ArrowAnimate");
}

void ArrowAnimate::frame() {
    const float next = currY + speed * the<Clock>().unscaledFrame();
    currY = std::clamp(next, 0.0f, distance);
    if (next != currY) speed = -speed;
    Vec3 place = object().localPosition();
    place.y = baseY + currY;
    object().setLocalPosition(place);
}

#include "engine/draw/Camera.h"

#include <algorithm>

namespace engine {

namespace {

const Registered<Camera> registered("Camera");

// Those that are shown and enabled, in the order they became so.
struct Cameras {
    std::vector<Camera*> all;
};

}  // namespace

void Camera::describe(Fields& f) {
    f("size", size)("lift", lift)("background", background);
    f("narrowest", narrowest)("leastSize", leastSize);
}

void Camera::enabled() {
    the<Cameras>().all.push_back(this);
}

void Camera::disabled() {
    std::erase(the<Cameras>().all, this);
}

Box Camera::view() const {
    const Vec2 screen = the<Painter>().pixels();
    Box seen = framed();
    if (screen.x / screen.y < narrowest) seen.max.y = seen.min.y + seen.size().x * screen.y / screen.x;
    return seen;
}

Box Camera::framed() const {
    const Vec2 screen = the<Painter>().pixels(),
               half = Vec2(std::max(screen.x / screen.y, narrowest), 1) * size;
    const Vec2 middle = object().position2() + Vec2(0, lift * size);
    return {middle - half, middle + half};
}

void Camera::aim(Painter& painter, float distance) const {
    const Box seen = view();
    const float closest = leastSize > 0 ? std::pow(leastSize / size, 1 - distance) : 0;
    painter.setView(seen.center(), seen.size().y, 1 / Picture::unitsInWorld, seen.size().y * closest);
}

Vec2 Camera::toScreen(Vec2 world) const {
    const Box seen = view();
    const Vec2 screen = the<Painter>().pixels(), at = world - seen.min;
    return {at.x / seen.size().x * screen.x, (1 - at.y / seen.size().y) * screen.y};
}

Vec2 Camera::toWorld(Vec2 at) const {
    const Box seen = view();
    const Vec2 screen = the<Painter>().pixels();
    return seen.min + Vec2(at.x / screen.x * seen.size().x, (1 - at.y / screen.y) * seen.size().y);
}

Camera* Camera::ofScene() {
    const std::vector<Camera*>& all = the<Cameras>().all;
    return all.empty() ? nullptr : all.front();
}

}  // namespace engine

#include "match/effects/Circling.h"

#include "engine/draw/Sprite.h"

namespace {
const Registered<Circling> registered("Circling");
}

void Circling::describe(Fields& f) {
    f("radius", _radius)("speed", _speed)("before", _before)("behind", _behind);
}

void Circling::frame() {
    object().setDegrees(0);
    _turned = wrappedDegrees(_turned + _speed * the<Clock>().frame());
    const auto count = static_cast<float>(object().childCount());
    for (size_t i = 0; i < object().childCount(); ++i) {
        Object& child = *object().child(i);
        const Vec2 on = Vec2(1, 0).rotated(_turned + 360 * static_cast<float>(i) / count);
        child.setLocalPosition({on.x * _radius.x, on.y * _radius.y});
        if (Sprite* sprite = child.get<Sprite>()) sprite->setOrder(on.y < 0 ? _before : _behind);
    }
}

#include "match/fighter/LoosePupils.h"

#include <algorithm>

namespace {
constexpr float pull = 300, brake = 14;  // per second, squared and plain
constexpr float longestSwing = 0.02f;    // seconds; longer times are taken in parts

engine::Vec2 within(engine::Vec2 slide, float travel) {
    return slide.length() > travel ? slide.normalized() * travel : slide;
}
}  // namespace

engine::Vec2 LoosePupils::swing(engine::Vec2 wanted, float travel, float seconds) {
    wanted = within(wanted, travel);
    for (float left = seconds; left > 0; left -= longestSwing) {
        const float time = std::min(left, longestSwing);
        _speed += ((wanted - _slide) * pull - _speed * brake) * time;
        _slide += _speed * time;
    }
    return _slide = within(_slide, travel);
}

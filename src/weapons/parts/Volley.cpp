#include "weapons/parts/Volley.h"

#include "engine/sound/Sounds.h"

namespace Game {

namespace {
const Registered<Volley> registered("Volley");
constexpr float rounding = 1e-4f;  // seconds
}  // namespace

void Volley::describe(Fields& f) {
    f("radius", _radius)("keepsBeat", _keepsBeat);
    f("thing", _thing)("most", _most)("first", _first)("count", _count)("interval", _interval);
    f("seconds", _seconds)("area", _area)("apart", _apart)("tilt", _tilt)("clip", _clip);
}

void Volley::fill() {
    while (_things.size() < static_cast<size_t>(_most)) {
        Object& thing = *_things.emplace_back(instantiate(_thing.get()));
        thing.setLayerBelow(object().layer());
    }
}

void Volley::enabled() {
    _time = 0;
    if (!_keepsBeat || !_hasRun) _left = _interval;
    _hasRun = true;
    _isPaused = false;
    show(_first);
}

void Volley::disabled() {
    for (const Ref<Object>& thing : _things)
        if (thing) thing->hide();
}

void Volley::destroyed() {
    for (const Ref<Object>& thing : _things)
        if (thing) thing->destroy();
}

void Volley::step() {
    if (_isPaused) return;
    _time += Clock::step;
    _left -= Clock::step;
    if (_left > rounding || _time > _seconds) return;
    _left += _interval;
    show(_count);
}

void Volley::show(int count) {
    for (int i = 0; i < count && !_things.empty(); ++i) {
        Object& thing = *_things[_next++ % _things.size()];
        thing.hide();
        thing.setPosition(object().position2() + placeOf(i, count));
        thing.setRotation(Rotation::aboutZ(_random.range(-_tilt, _tilt)) * object().rotation());
        thing.setLocalScale(object().scale());
        thing.show();
    }
    if (count > 0) the<Sounds>().play(_clip, object().position2());
}

Vec2 Volley::placeOf(int thing, int count) {
    if (_apart > 0) return {(static_cast<float>(thing) - static_cast<float>(count - 1) / 2) * _apart, 0};
    while (_radius > 0) {
        const Vec3 spot{_random.range(-1.0f, 1.0f), _random.range(-1.0f, 1.0f), _random.range(-1.0f, 1.0f)};
        if (spot.x * spot.x + spot.y * spot.y + spot.z * spot.z <= 1) return Vec2(spot) * _radius;
    }
    const float x = _random.range(-_area.x, _area.x);
    return {x, _random.range(-_area.y, _area.y)};
}

}  // namespace Game

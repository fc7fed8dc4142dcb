#include "engine/widgets/Slider.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Rect.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
const Registered<Slider> registered("Slider");
}

void Slider::describe(Fields& f) {
    Control::describe(f);
    f("min", min)("max", max)("whole", whole)("value", _value)("knob", _knob)("bar", _bar);
    f("changed", changed);
}

void Slider::show() {
    const float part = max > min ? std::clamp((_value - min) / (max - min), 0.0f, 1.0f) : 0;
    if (_bar) _bar->fill = part;
    if (!_knob) return;
    _knob->setAnchors({part, _knob->anchors().min.y});
    _knob->setAnchored({0, _knob->anchored().y});
}

void Slider::setValue(float value) {
    value = std::clamp(whole ? std::round(value) : value, min, std::max(min, max));
    if (value == _value) return;
    _value = value;
    show();
    changed.raise(value);
}

void Slider::touchDown(const Touch& touch) {
    Control::touchDown(touch);
    touchDrag(touch);
}

void Slider::touchDrag(const Touch& touch) {
    if (!isUsable()) return;
    const Object& track = _knob && _knob->object().parent() ? *_knob->object().parent() : object();
    const Box room = Rect::boxOf(track);
    if (room.size().x > 0)
        setValue(mix(min, max, (track.toOwn(touch.position).x - room.min.x) / room.size().x));
}

}  // namespace engine

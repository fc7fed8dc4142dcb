#include "weapons/classic/ClimateLight.h"

namespace {
const Registered<ClimateLight> registered("ClimateLight");
}

void ClimateLight::describe(Fields& f) {
    f("_delay", _delay)("_strikeTime", _strikeTime)("_lightEffect", _lightEffect);
    f("_tiggerEffect", _tiggerEffect);
}

void ClimateLight::enabled() {
    _shownFor = 0;
    object().setRotation({});
    _tiggerEffect->hide();
    _lightEffect->show();
}

void ClimateLight::step() {
    _shownFor += Clock::step;
    const bool isOver = _shownFor >= _delay + _strikeTime;
    _lightEffect->show(!isOver);
    _tiggerEffect->show(_shownFor >= _delay && !isOver);
}

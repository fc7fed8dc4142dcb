#include "match/effects/RepeatedEffect.h"

void RepeatedEffect::showAt(Vec2 place, float size) {
    if (!original) return;
    if (!_copy) _copy = instantiate(original.get());
    _copy->setLocalScale({size, size, 1});
    showAnew(*_copy, place);
}

void RepeatedEffect::destroy() {
    if (_copy) _copy->destroy();
}

void showAnew(Object& effect, Vec2 place) {
    effect.hide();
    effect.setPosition(place);
    effect.show();
}

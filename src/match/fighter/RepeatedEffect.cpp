#include "match/fighter/RepeatedEffect.h"

void RepeatedEffect::showAt(Vec2 place, float size) {
    if (!original) return;
    if (!_copy) _copy = instantiate(original.get());
    _copy->hide();
    _copy->setPosition(Vec3(place));
    _copy->setLocalScale({size, size, 1});
    _copy->show();
}

void RepeatedEffect::destroy() {
    if (_copy) _copy->destroy();
}

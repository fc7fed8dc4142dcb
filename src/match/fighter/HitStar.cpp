#include "match/fighter/HitStar.h"

namespace {
const Registered<HitStar> registered("HitStar");
}

void HitStar::describe(Fields& f) {
    f("template", _template)("_leastSpeed", _leastSpeed)("_fullSpeed", _fullSpeed);
}

void HitStar::destroyed() {
    if (_star) _star->destroy();
}

void HitStar::Show(Vec2 at, float speed) {
    if (speed < _leastSpeed) return;
    if (!_star) _star = instantiate(_template.get());
    const float size = 0.5f + 0.5f * std::min(1.0f, speed / _fullSpeed);
    _star->hide();
    _star->setPosition(Vec3(at));
    _star->setLocalScale({size, size, 1});
    _star->show();
}

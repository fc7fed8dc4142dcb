#include "match/fighter/ImpactEffect.h"

#include "engine/physics/Collider.h"

#include <algorithm>

namespace {
const Registered<ImpactEffect> registered("ImpactEffect");
}

void ImpactEffect::describe(Fields& f) {
    f("tag", _tag)("template", _template)("leastSpeed", _leastSpeed)("fullSpeed", _fullSpeed);
}

void ImpactEffect::destroyed() {
    if (_effect) _effect->destroy();
}

void ImpactEffect::collisionEnter(const Collision& c) {
    const float speed = c.relativeVelocity.length();
    if (speed < _leastSpeed || c.points.empty() || !c.otherObject().hasTag(_tag)) return;
    if (!_effect) _effect = instantiate(_template.get());
    const float size = 0.5f + 0.5f * std::min(1.0f, speed / _fullSpeed);
    _effect->hide();
    _effect->setPosition(Vec3(c.points.front()));
    _effect->setLocalScale({size, size, 1});
    _effect->show();
}

#include "match/effects/ImpactEffect.h"

#include "engine/physics/Collider.h"

#include <algorithm>

namespace {
const Registered<ImpactEffect> registered("ImpactEffect");
}

void ImpactEffect::describe(Fields& f) {
    f("tag", _tag)("template", _effect.original)("leastSpeed", _leastSpeed)("fullSpeed", _fullSpeed);
}

void ImpactEffect::destroyed() {
    _effect.destroy();
}

void ImpactEffect::collisionEnter(const Collision& c) {
    const float speed = c.relativeVelocity.length();
    if (speed < _leastSpeed || c.points.empty()) return;
    if (!_tag.empty() && !c.otherObject().hasTag(_tag)) return;
    _effect.showAt(c.points.front(), 0.5f + 0.5f * std::min(1.0f, speed / _fullSpeed));
}

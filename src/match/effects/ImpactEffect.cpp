#include "match/effects/ImpactEffect.h"

#include "engine/physics/Collider.h"

#include <algorithm>

namespace {
const Registered<ImpactEffect> registered("ImpactEffect");
}

void ImpactEffect::describe(Fields& f) {
    f("tag", _tag)("template", _effect.original)("leastSpeed", _leastSpeed)("fullSpeed", _fullSpeed);
    f.operation("Show", &ImpactEffect::Show);
}

void ImpactEffect::destroyed() {
    _effect.destroy();
}

void ImpactEffect::collisionEnter(const Collision& c) {
    if (!decides()) return;
    const float speed = c.relativeVelocity.length();
    if (speed < _leastSpeed || c.points.empty()) return;
    if (!_tag.empty() && !c.otherObject().hasTag(_tag)) return;
    announce(&ImpactEffect::Show, c.points.front(), 0.5f + 0.5f * std::min(1.0f, speed / _fullSpeed));
}

void ImpactEffect::Show(Vec2 at, float size) {
    _effect.showAt(at, size);
}

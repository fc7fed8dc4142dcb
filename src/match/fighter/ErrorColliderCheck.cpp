#include "match/fighter/ErrorColliderCheck.h"

#include "engine/physics/Joint.h"
#include "match/fighter/PlayerRoot.h"

#include <algorithm>

namespace {
const Registered<ErrorColliderCheck> registered("ErrorColliderCheck");
}

void ErrorColliderCheck::describe(Fields& f) {
    f("_playerRoot", _playerRoot)("errorColliderContactFilter2D", errorColliderContactFilter2D);
}

void ErrorColliderCheck::step() {
    if (!_selfCollider2D || ++_frameRate < _frameMaxRate) return;
    _frameRate = 0;
    if (!isInside()) {
        _tempTimeCount = 0;
        return;
    }
    if (++_tempTimeCount < maxTimeCount) return;
    _tempTimeCount = 0;
    _playerRoot->ResetPlayerPosition();
}

// Scenery must reach deep into him: lying on the floor, even for long, is no reason to put him back. A ledge
// that he hangs on by his neck or elbow lies between the middles of two parts, so a point on the way to the
// joint counts as well.
bool ErrorColliderCheck::isInside() const {
    const Vec2 middle = _selfCollider2D->center();
    const HingeJoint* joint = object().get<HingeJoint>();
    const Vec2 towardsJoint = joint ? (middle + object().toWorld(joint->anchor())) / 2 : middle;
    const std::vector<Collider*> touched =
        the<Physics>().overlapping(*_selfCollider2D, errorColliderContactFilter2D);
    return std::any_of(touched.begin(), touched.end(), [&](const Collider* scenery) {
        return scenery->contains(middle) || scenery->contains(towardsJoint);
    });
}

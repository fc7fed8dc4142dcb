#include "match/arena/MapJointDisableCollider.h"

#include "engine/physics/Collider.h"

namespace {
const Registered<MapJointDisableCollider> registered("MapJointDisableCollider");
constexpr float fallsFor = 5;  // seconds
}  // namespace

void MapJointDisableCollider::describe(Fields& f) {
    f.operation("HideCollider", &MapJointDisableCollider::HideCollider);
    f.operation("HideObject", &MapJointDisableCollider::HideObject);
}

void MapJointDisableCollider::created() {
    MapJoint::created();
    _collider2D = object().get<Collider>();
}

void MapJointDisableCollider::jointBroken(Joint&) {
    if (!decides()) return;
    _collider2D->setEnabled(false);
    announce(&MapJointDisableCollider::HideCollider);
}

void MapJointDisableCollider::HideCollider() {
    _collider2D->setEnabled(false);
    callLater("HideObject", fallsFor);
}

void MapJointDisableCollider::ResetMap() {
    cancelCalls();
    MapJoint::ResetMap();
    _collider2D->setEnabled(true);
}

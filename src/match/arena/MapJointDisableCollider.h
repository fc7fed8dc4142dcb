#pragma once
#include "match/arena/MapJoint.h"

// A hanging piece that, once it is off, falls through everything and is gone for the round.
class MapJointDisableCollider : public MapJoint {
public:
    void describe(Fields& f) override;
    void created() override;
    void jointBroken(Joint&) override;
    void ResetMap() override;
    void HideCollider();  // on every device
    void HideObject() { object().hide(); }

private:
    Ref<Collider> _collider2D;
};

#pragma once
#include "engine/prelude.h"

#include "engine/physics/Physics.h"

class PlayerRoot;

// Notices a body part that is stuck inside scenery, and puts the fighter back into his rest pose. It belongs
// on head and torso, and on the hand that leads him.
class ErrorColliderCheck : public Component {
public:
    void describe(Fields& f) override;
    void created() override { _selfCollider2D = object().get<Collider>(); }
    void step() override;
    void ResetCount() { _tempTimeCount = _frameRate = 0; }

private:
    bool isInside() const;

    Ref<PlayerRoot> _playerRoot;
    Ref<Collider> _selfCollider2D;
    ContactFilter errorColliderContactFilter2D;  // what counts as scenery
    int maxTimeCount = 4, _tempTimeCount = 0;    // checks in a row that found it stuck
    int _frameMaxRate = 30, _frameRate = 0;      // steps between two checks
};

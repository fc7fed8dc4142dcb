#pragma once
#include "match/effects/RepeatedEffect.h"
#include "match/state/Announcing.h"

// Vanishes a while after anything but the floor has touched it: a soap bubble. Shown again, it starts over.
class MapPlayerColliderObject : public Announcing {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void collisionEnter(const Collision& c) override;
    void step() override;
    void destroyed() override { _endEffect.destroy(); }

private:
    void ShowWarning();
    void Vanish();

    float _hideTime = 0;      // seconds from the first touch
    Ref<Object> _objWarning;  // shown meanwhile; may be nothing
    RepeatedEffect _endEffect;

    float _tempTime = 0;  // since that touch
    bool _isCollider = false;
};

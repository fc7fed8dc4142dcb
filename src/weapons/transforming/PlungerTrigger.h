#pragma once
#include "match/state/Announcing.h"

#include "engine/physics/Joint.h"
#include "engine/sound/Sound.h"

// The cup of the plunger while it is sticky. Whatever part of a fighter it touches first, it holds him by his
// head until it is hidden; no shield keeps it off, and it hurts in a match without damage too.
class PlungerTrigger : public Announcing {
public:
    void describe(Fields& f) override;
    void triggerEnter(Collider& other) override;
    void disabled() override;

private:
    Ref<AnchoredJoint> _joint;  // switched off while it holds nobody
    float _damage = 0.1f;       // parts of a full health bar
    const Sound* _clip = nullptr;
    Ref<Object> _searching;  // seen until it holds somebody
    bool _connect = false;   // it does
};

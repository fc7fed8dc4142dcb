#pragma once
#include "engine/prelude.h"

#include "engine/sound/Sound.h"
#include "match/state/Announcing.h"

// Lets players know that its object hangs by little: a sign and a creak when something bumps into it, a sound
// when a hinge of it breaks.
class MapStrain : public Announcing {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void collisionEnter(const Collision& c) override;
    void jointBroken(Joint&) override;

private:
    void ShowStrain();
    void PlayBreak();

    Ref<Object> _sign;  // an effect that only has to be shown; may be nothing
    const Sound* _breakSound = nullptr;
    double _next = 0;  // in game time
};

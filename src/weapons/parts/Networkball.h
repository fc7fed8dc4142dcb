#pragma once
#include "match/state/Announcing.h"

namespace Game {

// The contact fuse of a solid shot: a few steps after its first touch it vanishes, on every device, and
// leaves a burst where it was. So its blow lands, and it is seen to bounce off. Shown anew, it waits for the
// next touch.
class Networkball : public Announcing {
public:
    void describe(Fields& f) override;
    void enabled() override { TimeDestroy = 0; }
    void destroyed() override;
    void step() override;
    void collisionEnter(const Collision& c) override;

    Ref<Object> shootExplosion;  // hides itself. When nobody lends it one, it makes its own from `_burst`

private:
    void RpcSetActive();

    // From the touch until it vanishes; with 0 that touch does not count.
    int _steps = 4, _stepsAfterWeapon = 3;
    bool InstantDestroy = false;    // in the first step, whatever it touched
    bool IsViolet = false;          // without a burst
    Ref<Object> _burst, _ownBurst;  // a template, and the copy
    int TimeDestroy = 0;            // steps left; 0 while it has touched nothing
};

}  // namespace Game

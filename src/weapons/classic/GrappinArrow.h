#pragma once
#include "engine/prelude.h"

#include "engine/physics/Collider.h"

class grappin;

// The hook of the fishing rod. It holds in the map, or in a fighter, whom it hurts once. A weapon, a raised
// shield or a loose thing sends it back.
class GrappinArrow : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void collisionEnter(const Collision& c) override;

    Ref<Body> movePlayer;  // the steering body of whom it has hooked in this cast

private:
    Ref<grappin> selfGrappin;
    float _damage = 0.1f;  // parts of a full health bar
};

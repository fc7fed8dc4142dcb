#pragma once
#include "engine/prelude.h"

#include "engine/physics/Physics.h"

class PlayerDirection;

// His raised arm pulls upwards with nearly his weight. On his hips, this takes the pull away where it would lift him off the floor before he
// has jumped, or carry him higher than a jump does. It also sees that he stands, however still: his feet only tell of fresh touches.
class Ballast : public Component {
public:
    void describe(Fields& f) override;
    void created() override { _hips = object().get<Body>(); }
    void step() override;

private:
    void keepGround(const RayHit& below);
    bool wantsUp() const;
    bool squats() const;

    Ref<PlayerDirection> _driver;
    Ref<Body> _hips;
    float _press = 0;      // N, with the stick straight up
    float _carriedTo = 0;  // up to this height his arm may carry him
};

#pragma once
#include "engine/prelude.h"

#include "engine/physics/Physics.h"

class PlayerDirection;

// His raised arm pulls upwards with nearly his weight. On his hips, this takes the pull away where it would
// lift him off the floor before he has jumped, and when he has been in the air for a moment. It also sees
// that he stands, however still: his feet only tell of fresh touches.
class Ballast : public Component {
public:
    void describe(Fields& f) override;
    void created() override { _hips = object().get<Body>(); }
    void step() override;

private:
    bool wantsUp() const;
    bool squats() const;
    bool flies() const;

    Ref<PlayerDirection> _driver;
    Ref<Body> _hips;
    float _press = 0;  // N, with the stick straight up
};

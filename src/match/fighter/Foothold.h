#pragma once
#include "engine/prelude.h"

class Equilibre;
class PlayerDirection;
class PlayerRoot;

// On the hips. Who stands and does not steer keeps his place on what he stands on, also where that moves: a
// saucer, a train. His feet alone hardly hold him, for he hangs from his head, and the air brakes him against
// the world. The hold is weak, so that winds and skills still move him, and a blow ends it until he has found
// his balance again.
class Foothold : public Component {
public:
    void describe(Fields& f) override { f("driver", _driver)("fighter", _fighter); }
    void created() override;
    void step() override;

private:
    bool wantsToStay() const;
    float holdOn(float x) const;

    Ref<PlayerDirection> _driver;
    Ref<PlayerRoot> _fighter;
    Ref<Equilibre> _balance;
    Ref<Object> _ground;
    Vec2 _place;   // on the ground, in its own units
    Vec2 _before;  // where that was in the world a step ago
};

#pragma once
#include "match/state/Announcing.h"

#include "engine/physics/Body.h"

namespace Game {

// Draws what was thrown back to its hand like a rubber band. After it has hit a fighter or a weapon it passes
// through all of them for a moment, and when it stays away for long after that, it gets a jerk. It needs a
// `SolidWhenFree` beside it.
class Tether : public Announcing {
public:
    void describe(Fields& f) override;
    void step() override;
    void collisionEnter(const Collision& c) override;

    void letOut(Body& hand);
    // One step of the way back, as hard as befits a thing so many units away.
    // Answers whether it got a jerk.
    bool pull(float distance);
    void jerk();
    bool canBeCaught() const { return _hand && _pulled > leastSteps && _distance < _caughtWithin; }
    void takeIn();

private:
    static constexpr int leastSteps = 20;
    Body& body() const { return *object().get<Body>(); }
    Vec2 toHand() const { return _hand->position() - body().position(); }
    void limitSpeed();
    void bounceOff();
    void endPassing();

    float _retrunspeed = 5;   // newton for each unit; at 5 units, and more beyond
    float _caughtWithin = 5;  // units
    float _topSpeed = 80;     // units a second
    float _topRise = 80;      // to what its speed up or down is cut then
    bool _stopsAtWeapons = false;
    bool _staysSolid = false;  // it takes no notice of what it hits

    Ref<Body> _hand;            // while it is out
    float _distance = 0;        // at the last pull
    int _pulled = 0;            // steps
    int _timeRecoverPunch = 0;  // pulls until the next jerk
    int _timeRepear = 0;        // steps for which it still passes
    int _untilBounce = 0;       // steps, after it has hit a weapon
    int _initialLayer = 0;
};

}  // namespace Game

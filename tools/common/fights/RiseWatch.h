#pragma once
#include "engine/prelude.h"

#include "engine/physics/Collider.h"

#include <vector>

class PlayerRoot;

// Feels what touches a part of a fighter, or what he holds, and could have thrown him: all but himself and what stands firm.
class Feeler : public Component {
public:
    void collisionEnter(const Collision& c) override { feel(c.other); }
    void collisionExit(const Collision& c) override { feel(c.other); }
    void triggerEnter(Collider& other) override { feel(other); }
    void triggerStay(Collider& other) override { feel(other); }
    long lastTouch() const { return _lastTouch; }  // the number of that step

private:
    void feel(const Collider& other);
    long _lastTouch = -1;
};

// Nobody gets far above where he stood by himself: a blow, a device of the map or a skill that carries him must have done it.
class RiseWatch {
public:
    explicit RiseWatch(const PlayerRoot& fighter);
    // After each step. At the top of a flight for which nobody else is to blame it answers how high that is, and else 0.
    float flungBy();

private:
    bool isCarried() const;
    bool didItHimself() const;

    const PlayerRoot& _fighter;
    std::vector<Ref<Feeler>> _feelers;
    float _stoodAt;   // his hips' height then
    long _lastStood;  // the number of that step
    long _lastCarried = -1;
    float _highest = 0;  // of a flight that he is to blame for, above where he stood
    bool _isTold = false;
};

#pragma once
#include "engine/prelude.h"

#include "engine/physics/Collider.h"

#include <vector>

class PlayerRoot;

// On each part of a fighter and of what he holds: feels what touches it and could have thrown him. That is what an enemy holds or has sent
// out, and all of the map but what stands firm.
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

// A jump gets a fighter some 5 units up. Nobody gets far higher above where he stood, unless a blow, a device of the map or a skill that
// carries him did it. But who goes on holding the stick up jumps again in the air, and higher, since he still rises.
class RiseWatch {
public:
    RiseWatch(const PlayerRoot& fighter, int weapon);  // its id; right after the set-up of a round
    // After each step. At the top of a flight for which nothing else is to blame it answers how high that is, and else 0.
    float flungBy();

private:
    bool isCarried() const;
    bool jumps();
    bool didItHimself() const;

    const PlayerRoot& _fighter;
    int _weapon;
    std::vector<Ref<Feeler>> _feelers;
    float _charge = 0;       // of a jump, in the last step
    int _jumps = 0;          // since he stood
    float _stoodAt;          // his hips' height when he last stood
    long _lastStood;         // the number of that step
    long _lastCarried = -1;  // the same, also for a second jump
    float _highest = 0;      // of a flight that he is to blame for, above where he stood
    bool _isTold = false;    // it was answered
};

#pragma once
#include "engine/physics/Body.h"
#include "engine/time/Calls.h"
#include "match/fighter/PlayerRoot.h"

#include <utility>

namespace Game {

// Stops a fighter at the end of a flight: his hips are held for a moment.
class Halt {
public:
    void begin(const PlayerRoot& fighter, Component& weapon) {
        constexpr float moment = 0.05f;  // seconds
        _hips = fighter.corpsDeAutreStick;
        _hips->freeze(Freeze::position);
        after(moment, &weapon, [this] { end(); });
    }
    void end() {
        if (const Ref<Body> hips = std::exchange(_hips, nullptr)) hips->release(Freeze::position);
    }

private:
    Ref<Body> _hips;  // while they are held
};

}  // namespace Game

#pragma once
#include "engine/prelude.h"

#include "engine/physics/Body.h"

class PlayerRoot;

namespace Game {

// Lets a fighter vanish, go along with something that flies or rolls, and appear again where that is then.
// Only where the match is decided: the others see where he is.
class Ride {
public:
    void begin(PlayerRoot& fighter, const Body& carrier, float seconds);  // at most
    void begin(PlayerRoot& fighter, float seconds);                       // he stays where he is
    void follow();                                                        // in every step
    void end();  // nothing happens when there was none

private:
    void carry(Vec2 place);

    Ref<PlayerRoot> _fighter;
    Ref<const Body> _carrier;
    Vec2 _start;  // of his hips
};

}  // namespace Game

#pragma once
#include "engine/prelude.h"

#include "engine/time/ClipPlayer.h"
#include "engine/time/Routine.h"

class PlayerSpine;

// The middle of the home page: the fighter who shows what is on offer keeps knocking somebody over.
class HomeFight : public Component {
public:
    void describe(Fields& f) override;
    void begin(int weapon);  // anew, with what he holds now

private:
    void makeRoomFor(int weapon);
    Routine fight(int pair, bool swings);

    Ref<PlayerSpine> _fighter, _opponent;
    Ref<ClipPlayer> _blow;  // what else a blow does: the star, the way through the air and back
    float _room = 240;      // between him and the buttons
    float _largest = 1;     // his scale with a short weapon
    // Seconds, one after the other.
    float _untilHit = 0.46f, _untilJoy = 0.5f, _untilUp = 2.6f, _untilNext = 3;
    int _pair = 0;
};

#pragma once
#include "engine/prelude.h"

#include <string>

// How a round ended, as the player on this device sees it: what he is told, and who poses for it.
struct Outcome {
    bool isWin = false;  // for him; of several players here one always wins
    std::string text;    // key
    std::string winner;  // key of the name that belongs into the text, if any
    size_t fighter = 0;  // who is shown: the only player of this device, else the winner
    size_t colored = 0;  // whose colour lies behind him

    static Outcome of(bool isPlayer1Win);  // the round that the blackboard describes
};

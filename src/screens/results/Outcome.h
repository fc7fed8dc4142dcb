#pragma once
#include "engine/prelude.h"

#include <string>

// How a round ended, as the player on this device sees it: what he is told, and who poses for it.
struct Outcome {
    bool isWin = false;  // for him; of several players here one always wins
    std::string text;    // key
    std::string winner;  // key of the name that belongs into the text, if any
    size_t fighter = 0;  // who is shown: the winner, or the lonely player who lost to a computer
    bool isCheering = true;

    static Outcome of(bool isPlayer1Win);  // the round that the blackboard describes
};

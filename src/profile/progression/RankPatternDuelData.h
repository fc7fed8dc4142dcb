#pragma once
#include "profile/config/Suit.h"
#include "profile/progression/IDuelData.h"

#include <vector>

namespace Duel {

// What was chosen for ranked play.
struct RankPatternDuelData : IDuelData {
    std::vector<int> weapons;
    Suit player1Suit = Suit::player1Default();

    Suit* getPlayer1Suit() override { return &player1Suit; }

    void describe(Fields& f) { f("_weapons", weapons)("_player1Suit", player1Suit); }
};

}  // namespace Duel

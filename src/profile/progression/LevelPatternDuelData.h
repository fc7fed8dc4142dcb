#pragma once
#include "profile/config/Suit.h"
#include "profile/progression/IDuelData.h"

#include <vector>

namespace Duel {

// What was chosen for a run through a chapter.
struct LevelPatternDuelData : IDuelData {
    int chapterId = 1;
    std::vector<int> weapons;
    Suit player1Suit = Suit::player1Default();
    bool isResumeArchive = false;  // the player wants to go on with an interrupted run

    // Only when there is such a run: the wish may have been stored, and the run be long over.
    bool IsResumeArchive() const override;
    Suit* getPlayer1Suit() override { return &player1Suit; }

    void describe(Fields& f) {
        f("_chapterId", chapterId)("_weapons", weapons)("_player1Suit", player1Suit);
        f("isResumeArchive", isResumeArchive);
    }
};

}  // namespace Duel

#pragma once
#include "engine/prelude.h"

#include <deque>

// The campaign, chapter by chapter, each at the place of its id. The first one is never played. After the
// last one it goes on with chapters like it, against a stronger computer.
struct ChapterConfig {
    struct Chapter {
        int id = 0;
        int num = 0;                            // levels
        std::vector<int> map;                   // a chapter with a single one gives it to whoever passes
        std::vector<int> weaponAI;              // what the computer fights with
        std::vector<int> heroSuitIDsAI;         // what it wears
        std::vector<int> skinAI;                // in which colours
        int aiLevel = 0;                        // 1 to 9
        int rewardMap = 0;                      // the map that pages show as its reward; 0: none
        int rewardGold = 0, rewardCup = 0;      // for each level
        int rewardGoldEx = 0, rewardCupEx = 0;  // for the whole chapter
        int rewardSilverCard = 0;
        int rewardWeapon = 0;  // for the whole chapter; 0: none
        int difficulty = 1;    // 1 to 5, as players read it

        void describe(Fields& f) {
            f("id", id)("num", num)("map", map)("weaponAI", weaponAI)("heroSuitIDsAI", heroSuitIDsAI);
            f("skinAI", skinAI)("aiLevel", aiLevel)("rewardMap", rewardMap)("rewardGold", rewardGold);
            f("rewardGoldEx", rewardGoldEx)("rewardSilverCard", rewardSilverCard);
            f("rewardWeapon", rewardWeapon)("rewardCup", rewardCup)("rewardCupEx", rewardCupEx);
            f("difficulty", difficulty);
        }
    };
    std::vector<Chapter> chapters;

    const Chapter& getChapter(int id) const;  // one that no row describes is made, once
    Chapter CreateChapter(int id) const;

private:
    mutable std::deque<Chapter> _created;
};

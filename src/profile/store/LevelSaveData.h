#pragma once
#include "profile/config/Suit.h"

#include <vector>

namespace Level {

// How far the player has come in the chapters. ChapterManager has the rules.
struct LevelSaveData {
    struct ChapterReward {
        int chapterId = 0;
        int weaponId = 0;  // 0: the weapon was owned before, or there was none

        void describe(Fields& f) { f("chapterId", chapterId)("weaponId", weaponId); }
    };

    // Where an interrupted run goes on.
    struct LevelArchive {
        int chapterId = 0;  // 0: there is nothing to go on with
        int level = 0;      // after the last one: the chapter is won, and its end not seen yet
        int player1Weapon = 0, player2Weapon = 0;
        int aiLevel = 0;
        int map = 0;
        Suit player1Suit{0, 0, 4}, player2Suit{0, 0, 7};
        bool isLost = false;  // the level; the player has not decided yet whether he gets up again

        bool exists() const { return chapterId > 0; }
        bool isBegun() const { return player1Weapon > 0; }  // he has picked a weapon for the level
        void describe(Fields& f) {
            f("chapterId", chapterId)("level", level)("player1Weapon", player1Weapon);
            f("player2Weapon", player2Weapon)("aiLevel", aiLevel)("map", map);
            f("player1Suit", player1Suit)("player2Suit", player2Suit)("isLost", isLost);
        }
    };

    std::vector<int> unlockChapterList;    // passed chapters, in that order
    int currentChapterMaxPassedLevel = 0;  // the best of the chapter that is next
    int currentLevelRevivedCount = 1;      // 1: not revived yet
    std::vector<ChapterReward> rewardedChapterList;
    LevelArchive levelArchive;

    void describe(Fields& f) {
        f("unlockChapterList", unlockChapterList);
        f("currentChapterMaxPassedLevel", currentChapterMaxPassedLevel);
        f("currentLevelRevivedCount", currentLevelRevivedCount);
        f("rewardedChapterList", rewardedChapterList)("levelArchive", levelArchive);
    }
};

}  // namespace Level

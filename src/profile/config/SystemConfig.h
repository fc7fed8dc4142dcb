#pragma once
#include "engine/prelude.h"

// Numbers of the whole game that belong to no other table.
struct SystemConfig {
    int maxDivision = 1;            // ranked points that fill the bar of a player's standing
    std::vector<int> winDidvision;  // ranked points by the number of wins, or defeats, in a row, from 0 to 5
    int divisionWeaponLimit = 0;    // how many weapons ranked play asks for
    int divisionUnlock = 10;        // the grades that open ranked play and chapters, as the notices say it
    int levelUnlock = 5;
    int rankBuffMaxTime = 0;        // minutes
    int rankBuffMaxCount = 0;       // uses
    int re1 = 0, re2 = 0, re3 = 0;  // gold for the first, second and every further revive in a chapter run
    int goldVideoTimesPerDay = 5;
    // What a video for gold brings while 5, 4, 3, 2 and 1 are left of the day's.
    int gold1ByVideo = 0, gold2ByVideo = 0, gold3ByVideo = 0, gold4ByVideo = 0, gold5ByVideo = 0;
    int recommendWeaponTime = 0;  // seconds between two recommendations
    int NetworkVersion = 1;       // only devices with the same one play together
    int adcountdown = 0, adstartlevel = 0;

    // Nothing in the game goes by these.
    int weaponVideoCd = 0, card1 = 0, card2 = 0, goldByVideo = 0, chaperNumToUnlockDivision = 0;
    int playAdsCountdown = 0;
    std::vector<int> defaultWeapon, videoWeapon;
    float divisonScoreAdd = 0;

    void describe(Fields& f) {
        f("maxDivision", maxDivision)("winDidvision", winDidvision)("weaponVideoCd", weaponVideoCd);
        f("defaultWeapon", defaultWeapon)("videoWeapon", videoWeapon);
        f("divisionWeaponLimit", divisionWeaponLimit)("divisionUnlock", divisionUnlock);
        f("divisonScoreAdd", divisonScoreAdd)("rankBuffMaxTime", rankBuffMaxTime);
        f("rankBuffMaxCount", rankBuffMaxCount)("re1", re1)("re2", re2)("re3", re3);
        f("card1", card1)("card2", card2)("goldByVideo", goldByVideo);
        f("goldVideoTimesPerDay", goldVideoTimesPerDay);
        f("chaperNumToUnlockDivision", chaperNumToUnlockDivision);
        f("gold1ByVideo", gold1ByVideo)("gold2ByVideo", gold2ByVideo)("gold3ByVideo", gold3ByVideo);
        f("gold4ByVideo", gold4ByVideo)("gold5ByVideo", gold5ByVideo)("levelUnlock", levelUnlock);
        f("adcountdown", adcountdown)("adstartlevel", adstartlevel);
        f("recommendWeaponTime", recommendWeaponTime)("playAdsCountdown", playAdsCountdown);
        f("NetworkVersion", NetworkVersion);
    }
};

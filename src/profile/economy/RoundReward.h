#pragma once
#include "engine/prelude.h"
#include "profile/config/ChapterConfig.h"

// What a finished round brings the player, by what was fought. Without a connection that is nothing but the
// experience of a won level.
struct RoundReward {
    int gold = 0, trophies = 0;
    int fights = 0;      // that bring experience: how much is drawn once for all of them
    bool isWon = false;  // they bring more then

    static RoundReward againstComputer(int aiLevel, bool isWon);
    static RoundReward ofTwoPlayers();
    static RoundReward overNetwork();  // for both, whoever won
    static RoundReward ranked(int division, bool isWon);
    static RoundReward ofTeams(const std::vector<int>& fallen);  // levels of the computers that are out
    static RoundReward ofLevel(const ChapterConfig::Chapter& chapter, bool isWon);

    int give() const;  // to the player; answers the experience
};

#pragma once
#include "profile/config/Suit.h"

enum class TeamBattlePlayerType { None, Player1, Player2, AI_Easy, AI_Normal, AI_Hard };

// One of the four places in a team battle, and who holds it.
struct TeamPlayerData {
    int uiPlayerIndex = 0;  // 0 to 3
    bool isActive = false;
    TeamBattlePlayerType playerType = TeamBattlePlayerType::None;
    int teamID = 0;    // 0 to 3
    int weaponID = 0;  // 0: drawn for each round
    Suit suitData{};   // 0 and 0: drawn for each round
    int aiLevel = 0;   // 1 to 9, drawn when a match is set up

    void describe(Fields& f) {
        f("uiPlayerIndex", uiPlayerIndex)("isActive", isActive)("playerType", playerType)("teamID", teamID);
        f("weaponID", weaponID)("suitData", suitData)("aiLevel", aiLevel);
    }
    bool isHuman() const {
        return playerType == TeamBattlePlayerType::Player1 || playerType == TeamBattlePlayerType::Player2;
    }
    void setType(TeamBattlePlayerType type) {
        playerType = type;
        isActive = type != TeamBattlePlayerType::None;
    }
};

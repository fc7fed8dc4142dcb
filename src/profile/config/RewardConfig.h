#pragma once
#include "engine/prelude.h"

// The gold that fights bring.
struct RewardConfig {
    int easyAIGold = 0, nomalAIGold = 0, hardAIGold = 0;  // against the computer
    int fallenForOneDuel = 1;  // so many computers that fall in team battles pay as much as one in a duel
    int twoPlayerBattleGold = 0;

    void describe(Fields& f) {
        f("easyAIGold", easyAIGold)("nomalAIGold", nomalAIGold)("hardAIGold", hardAIGold);
        f("fallenForOneDuel", fallenForOneDuel)("twoPlayerBattleGold", twoPlayerBattleGold);
    }
};

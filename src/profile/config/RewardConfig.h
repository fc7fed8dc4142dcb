#pragma once
#include "engine/prelude.h"

// The gold that fights bring.
struct RewardConfig {
    int easyAIGold = 0, nomalAIGold = 0, hardAIGold = 0;  // against the computer
    int twoPlayerBattleGold = 0;

    void describe(Fields& f) {
        f("easyAIGold", easyAIGold)("nomalAIGold", nomalAIGold)("hardAIGold", hardAIGold);
        f("twoPlayerBattleGold", twoPlayerBattleGold);
    }
};

#pragma once
#include "engine/prelude.h"

// The gold that fights bring, and what stands in for a prize that can't be had yet.
struct RewardConfig {
    int easyAIGold = 0, nomalAIGold = 0, hardAIGold = 0;  // against the computer
    int twoPlayerBattleGold = 0;
    int goldForDisabled = 0;  // see ConfigsManager

    void describe(Fields& f) {
        f("easyAIGold", easyAIGold)("nomalAIGold", nomalAIGold)("hardAIGold", hardAIGold);
        f("twoPlayerBattleGold", twoPlayerBattleGold)("goldForDisabled", goldForDisabled);
    }
};

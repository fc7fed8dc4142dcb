#pragma once
#include "engine/prelude.h"

// What players get once for reaching a division.
struct DivisionRewardConfig {
    struct DivisionReward {
        int id = 0;
        int divisionId = 0;
        int rewardGoldKeys = 0;  // shown only
        int rewardGold = 0;

        void describe(Fields& f) {
            f("id", id)("divisionId", divisionId)("rewardGoldKeys", rewardGoldKeys);
            f("rewardGold", rewardGold);
        }
    };
    std::vector<DivisionReward> divisionRewards;

    const DivisionReward* getDivisionReward(int id) const;  // nothing when no row has it
};

#pragma once
#include "engine/prelude.h"
#include "profile/config/LevelPassType.h"

// The season pass, a level a row. A reward is a type and an id that stand at the same place of their lists.
// Rules are with the LevelPassManager.
struct PassConfig {
    struct Pass {
        int level = 0;  // the player's grade that opens it
        std::vector<LevelPassType> nomalRewardTypes;
        std::vector<int> nomalRewardIDs;
        std::vector<LevelPassType> advancedRewardTypes;  // of the track of videos
        std::vector<int> advancedRewardIDs;
        std::vector<int> advancedRewardADTimes;  // its first one: videos that this level asks for on top

        void describe(Fields& f) {
            f("level", level)("nomalRewardTypes", nomalRewardTypes)("nomalRewardIDs", nomalRewardIDs);
            f("advancedRewardTypes", advancedRewardTypes)("advancedRewardIDs", advancedRewardIDs);
            f("advancedRewardADTimes", advancedRewardADTimes);
        }
    };
    std::vector<Pass> passList;

    const Pass* GetPass(int level) const;  // nothing when no row has it
    int GetMaxLevel() const { return passList.empty() ? 0 : passList.back().level; }
};

#pragma once
#include "engine/prelude.h"
#include "profile/config/LevelPassType.h"

// The codes that players can type for a present. Small and big letters differ.
struct RedeemConfig {
    struct RedeemInfo {
        std::string code;
        LevelPassType type{};
        int count = 0;  // how much gold, or the id
        int maxTimes = 1;
        bool isWithPlayer = false;  // each player has a code of his own, made from this one and his id

        void describe(Fields& f) {
            f("code", code)("type", type)("count", count)("maxTimes", maxTimes);
            f("isWithPlayer", isWithPlayer);
        }
    };
    std::vector<RedeemInfo> redeemInfos;

    const RedeemInfo* GetRedeemInfo(const std::string& id) const;  // nothing when there is no such code
};

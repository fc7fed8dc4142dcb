#pragma once
#include "engine/prelude.h"
#include "profile/config/LevelPassType.h"

namespace TurnTable {

// A slot of a wheel.
struct TurnTableProbability {
    LevelPassType type{};  // gold, a weapon or a skin
    int id = 0;            // how much gold, or the id
    int probability = 0;   // out of the wheel's total

    void describe(Fields& f) { f("type", type)("id", id)("probability", probability); }
};

struct TurnTableDataConfig {
    int turnTableID = 0;
    std::string tableTitle;
    int quality = 0;
    std::vector<TurnTableProbability> turnTableProbabilities;
    int totalProbability = 0;  // of all slots
    int price = 0;             // gold for a spin
    bool isAds = false;        // a video pays for a spin too,
    int adsCD = 0;             // and then again after so many seconds
    int ProbabilityShowID = 0;

    void describe(Fields& f) {
        f("turnTableID", turnTableID)("tableTitle", tableTitle)("quality", quality);
        f("totalProbability", totalProbability)("price", price)("isAds", isAds)("adsCD", adsCD);
        f("ProbabilityShowID", ProbabilityShowID);
    }
};

}  // namespace TurnTable

// The prize wheels; pages show the one with id 1. Rules are with the TurnTableManager.
struct TurnTableConfig {
    std::vector<TurnTable::TurnTableDataConfig> turnTableDataConfigs;

    // Nothing when no row has it.
    const TurnTable::TurnTableDataConfig* GetTurnTableDataConfig(int id) const;
};

#pragma once
#include "engine/prelude.h"

// The odds of the prize wheels, as players read them.
struct ProbabilityShowConfig {
    struct ProbabilityDetailData {
        std::string typeName;     // key of its text
        int typeColor = 0;        // a quality, 0 to 5
        std::string probability;  // "6.6%"

        void describe(Fields& f) {
            f("typeName", typeName)("typeColor", typeColor)("probability", probability);
        }
    };
    struct ProbabilityData {
        int dataID = 0;  // the wheel's
        int dataCount = 0;
        std::vector<ProbabilityDetailData> probabilityDetailDatas;

        void describe(Fields& f) { f("dataID", dataID)("dataCount", dataCount); }
    };
    std::vector<ProbabilityData> probabilityDatas;

    const ProbabilityData* GetProbabilityData(int id) const;  // nothing when no row has it
};

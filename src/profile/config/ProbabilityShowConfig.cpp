#include "profile/config/ProbabilityShowConfig.h"

#include "profile/config/Rows.h"

const ProbabilityShowConfig::ProbabilityData* ProbabilityShowConfig::GetProbabilityData(int id) const {
    return rowWith(probabilityDatas, &ProbabilityData::dataID, id);
}

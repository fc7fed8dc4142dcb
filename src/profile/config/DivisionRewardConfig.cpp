#include "profile/config/DivisionRewardConfig.h"

#include "profile/config/Rows.h"

const DivisionRewardConfig::DivisionReward* DivisionRewardConfig::getDivisionReward(int id) const {
    return rowWith(divisionRewards, &DivisionReward::id, id);
}

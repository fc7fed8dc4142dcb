#include "profile/config/PassConfig.h"

#include "profile/config/Rows.h"

const PassConfig::Pass* PassConfig::GetPass(int level) const {
    return rowWith(passList, &Pass::level, level);
}

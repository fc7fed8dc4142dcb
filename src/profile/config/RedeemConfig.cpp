#include "profile/config/RedeemConfig.h"

#include "profile/config/Rows.h"

const RedeemConfig::RedeemInfo* RedeemConfig::GetRedeemInfo(const std::string& id) const {
    return rowWith(redeemInfos, &RedeemInfo::code, id);
}

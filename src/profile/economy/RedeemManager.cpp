#include "profile/economy/RedeemManager.h"

#include "neighbours/Neighbours.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/RedeemConfig.h"
#include "profile/economy/LevelPassManager.h"
#include "profile/store/AESManager.h"
#include "profile/store/PlayerDataManager.h"
#include "profile/store/Saved.h"

namespace {

constexpr size_t longestCode = 512;

const RedeemConfig::RedeemInfo* find(const std::string& code) {
    return ConfigsManager::getInstance().GetRedeemConfig().GetRedeemInfo(code);
}

std::string counterOf(const std::string& code) {
    return "RedeemCountKey" + code;
}

bool refuse(const char* notice, const char* reason) {
    analytics().OnRedeemReturnEvent("redeem_return", reason);
    screens().ShowNotices(notice);
    return false;
}

}  // namespace

// The code of the table that a typed text stands for, if any.
std::optional<std::string> RedeemManager::codeOf(const std::string& typed) const {
    if (typed.size() > longestCode) return {};
    if (const auto* const info = find(typed); info && !info->isWithPlayer) return typed;
    const std::optional<std::string> decrypted = AESManager::GetInstance().AESDecrypt(typed);
    if (!decrypted) return {};
    const std::vector<std::string> parts = splitText(*decrypted, ',');
    const bool isForMe = parts.size() > 2 && parts[0] == PlayerDataManager::GetInstance().PlayerDataID();
    const std::string& code = isForMe ? parts[1] : *decrypted;
    return find(code) ? std::optional(code) : std::nullopt;
}

// A text that was paid out is a key of the store, next to those of the profile. So only texts that are codes
// may be looked up there.
bool RedeemManager::RedeemCDK(const std::string& redeemCode) {
    if (redeemCode.empty()) return refuse("DC/CodeEmpty", "1");
    const std::optional<std::string> code = codeOf(redeemCode);
    if (!code) return refuse("DC/CodeErrer", "2");

    Preferences& stored = the<Preferences>();
    const RedeemConfig::RedeemInfo& info = *find(*code);
    const int times = stored.getInt(counterOf(*code));
    if (stored.has(redeemCode) || times >= info.maxTimes) return refuse("DC/CodeMax", "3");

    LevelPassManager::GetInstance().GetReward({info.type}, {info.count});
    screens().OpenLevelPassRewardView({info.type}, {info.count}, true, {});
    stored.setInt(counterOf(*code), times + 1);
    stored.setInt(redeemCode, 1);
    analytics().OnRedeemReturnEvent("redeem_return", *code);
    return true;
}

std::string RedeemManager::GetEventStr() const {
    std::string text;
    for (const RedeemConfig::RedeemInfo& info : ConfigsManager::getInstance().GetRedeemConfig().redeemInfos)
        if (const int times = the<Preferences>().getInt(counterOf(info.code)); times > 0)
            text += info.code + '_' + std::to_string(times) + ',';
    return text.empty() ? "0" : text;
}

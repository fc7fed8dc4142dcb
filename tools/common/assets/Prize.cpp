#include "common/assets/Prize.h"

#include "engine/assets/Table.h"
#include "engine/store/Language.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/config/PassConfig.h"
#include "profile/config/RedeemConfig.h"
#include "profile/config/TurnTableConfig.h"
#include "profile/config/WeaponConfig.h"

#include <algorithm>

namespace {

ConfigsManager& configs() {
    return ConfigsManager::getInstance();
}

std::string text(const std::string& key) {
    const Language::Texts& english = the<Language>().texts("English");
    const auto at = english.find(key);
    return at == english.end() ? "" : at->second;
}

bool holds(const std::vector<LevelPassType>& types, const std::vector<int>& ids, LevelPassType type, int id) {
    for (size_t i = 0; i < types.size() && i < ids.size(); ++i)
        if (types[i] == type && ids[i] == id) return true;
    return false;
}

}  // namespace

std::string Prize::name() const {
    switch (type) {
        case LevelPassType::Gold: return std::to_string(id) + " gold";
        case LevelPassType::Weapon: return text(configs().GetWeaponConfig().getWeapon(id).name);
        case LevelPassType::Skin: return text("Hero/Hero" + std::to_string(id));
        case LevelPassType::Map: {  // players know maps by their pictures; the names are ours
            const Table maps("Configs/MapConfig");
            const bool exists = id > 0 && static_cast<size_t>(id) < maps.rows.size();
            return exists ? maps.cell(maps.rows[id], "#name") : "";
        }
        default: return "";
    }
}

bool Prize::isDisabled() const {
    switch (type) {
        case LevelPassType::Weapon: return configs().GetWeaponConfig().getWeapon(id).isDisable;
        case LevelPassType::Skin: return configs().GetAvatarConfig().getAvatar(id).isDisable;
        case LevelPassType::Map: return configs().GetMapConfig().GetMap(id).isDisable;
        default: break;
    }
    return false;
}

bool Prize::isWonBy(UnlockItemSource source) const {
    switch (type) {
        case LevelPassType::Weapon: return configs().GetWeaponConfig().getWeapon(id).source == source;
        case LevelPassType::Skin: return configs().GetAvatarConfig().getAvatar(id).source == source;
        case LevelPassType::Map: return configs().GetMapConfig().GetMap(id).get == static_cast<int>(source);
        default: break;
    }
    return true;
}

bool Prize::isGiven(LevelPassType type, int id, UnlockItemSource source) {
    const auto& levels = configs().GetPassConfig().passList;
    const auto& codes = configs().GetRedeemConfig().redeemInfos;
    const auto& wheels = configs().GetTurnTableConfig().turnTableDataConfigs;
    switch (source) {
        case UnlockItemSource::LEVEL_PASS:
            return std::any_of(levels.begin(), levels.end(), [&](const PassConfig::Pass& pass) {
                return holds(pass.nomalRewardTypes, pass.nomalRewardIDs, type, id);
            });
        case UnlockItemSource::ADVANCED_LEVEL_PASS:
            return std::any_of(levels.begin(), levels.end(), [&](const PassConfig::Pass& pass) {
                return holds(pass.advancedRewardTypes, pass.advancedRewardIDs, type, id);
            });
        case UnlockItemSource::REDRRM_CODE:
            return std::any_of(codes.begin(), codes.end(), [&](const RedeemConfig::RedeemInfo& code) {
                return code.type == type && code.count == id;
            });
        case UnlockItemSource::TURNTABLE_ONE:
            return std::any_of(
                wheels.begin(), wheels.end(), [&](const TurnTable::TurnTableDataConfig& wheel) {
                    const auto& slots = wheel.turnTableProbabilities;
                    const bool hasPage = wheel.turnTableID == 1;
                    return hasPage && std::any_of(slots.begin(), slots.end(),
                                                  [&](const TurnTable::TurnTableProbability& s) {
                                                      return s.type == type && s.id == id;
                                                  });
                });
        default: return true;
    }
}

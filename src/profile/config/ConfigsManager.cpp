#include "profile/config/ConfigsManager.h"

#include "engine/assets/Table.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ChapterConfig.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/DivisionRewardConfig.h"
#include "profile/config/ItemConfig.h"
#include "profile/config/MapConfig.h"
#include "profile/config/PassConfig.h"
#include "profile/config/ProbabilityShowConfig.h"
#include "profile/config/RedeemConfig.h"
#include "profile/config/RewardConfig.h"
#include "profile/config/ShopConfig.h"
#include "profile/config/SuitEffectConfig.h"
#include "profile/config/SystemConfig.h"
#include "profile/config/TaskConfig.h"
#include "profile/config/TurnTableConfig.h"
#include "profile/config/WeaponConfig.h"

#include <optional>

struct ConfigsManager::Tables {
    std::optional<SystemConfig> system;
    std::optional<DivisionConfig> division;
    std::optional<DivisionRewardConfig> divisionReward;
    std::optional<WeaponConfig> weapon;
    std::optional<MapConfig> map;
    std::optional<AvatarConfig> avatar;
    std::optional<ChapterConfig> chapter;
    std::optional<ItemConfig> item;
    std::optional<ShopConfig> shop;
    std::optional<TaskConfig> task;
    std::optional<PassConfig> pass;
    std::optional<RewardConfig> reward;
    std::optional<RedeemConfig> redeem;
    std::optional<SuitEffectConfig> suitEffect;
    std::optional<TurnTableConfig> turnTable;
    std::optional<ProbabilityShowConfig> probabilityShow;
};

namespace {

template <class Config, class Row>
const Config& read(std::optional<Config>& table, std::vector<Row> Config::* rows, const char* path) {
    if (!table) table.emplace().*rows = readTable<Row>(path);
    return *table;
}

// Each record has a list of others in it, a row each.
template <class Config, class Row, class Inner>
const Config& read(std::optional<Config>& table, std::vector<Row> Config::* rows, const char* path,
                   std::vector<Inner> Row::* inner) {
    if (!table) table.emplace().*rows = readTable(path, inner);
    return *table;
}

template <class Config> const Config& readUpright(std::optional<Config>& table, const char* path) {
    if (!table) table = readUprightTable<Config>(path);
    return *table;
}

}  // namespace

ConfigsManager::ConfigsManager() : _tables(std::make_unique<Tables>()) {}
ConfigsManager::~ConfigsManager() = default;

const SystemConfig& ConfigsManager::GetSystemConfig() {
    return readUpright(_tables->system, "Configs/SystemConfig");
}

const RewardConfig& ConfigsManager::GetRewardConfig() {
    return readUpright(_tables->reward, "Configs/RewardConfig");
}

const DivisionConfig& ConfigsManager::GetDivisionConfig() {
    return read(_tables->division, &DivisionConfig::divisions, "Configs/DivisionConfig");
}

const DivisionRewardConfig& ConfigsManager::GetDivisionRewardConfig() {
    return read(_tables->divisionReward, &DivisionRewardConfig::divisionRewards,
                "Configs/DivisionRewardConfig");
}

const WeaponConfig& ConfigsManager::GetWeaponConfig() {
    return read(_tables->weapon, &WeaponConfig::weapons, "Configs/WeaponConfig");
}

const MapConfig& ConfigsManager::GetMapConfig() {
    return read(_tables->map, &MapConfig::maps, "Configs/MapConfig");
}

const AvatarConfig& ConfigsManager::GetAvatarConfig() {
    return read(_tables->avatar, &AvatarConfig::avatars, "Configs/AvatarConfig");
}

const ItemConfig& ConfigsManager::GetItemConfig() {
    return read(_tables->item, &ItemConfig::itemList, "Configs/ItemConfig");
}

const ShopConfig& ConfigsManager::GetShopConfig() {
    return read(_tables->shop, &ShopConfig::shopItems, "Configs/ShopConfig");
}

const TaskConfig& ConfigsManager::GetTaskConfig() {
    return read(_tables->task, &TaskConfig::tasks, "Configs/TaskConfig");
}

const RedeemConfig& ConfigsManager::GetRedeemConfig() {
    return read(_tables->redeem, &RedeemConfig::redeemInfos, "Configs/RedeemConfig");
}

const SuitEffectConfig& ConfigsManager::GetSuitEffectConfig() {
    return read(_tables->suitEffect, &SuitEffectConfig::_suitEffects, "Configs/SuitEffectConfig");
}

const ChapterConfig& ConfigsManager::GetChapterConfig() {
    return read(_tables->chapter, &ChapterConfig::chapters, "Configs/ChapterConfig");
}

const PassConfig& ConfigsManager::GetPassConfig() {
    return read(_tables->pass, &PassConfig::passList, "Configs/PassConfig");
}

const TurnTableConfig& ConfigsManager::GetTurnTableConfig() {
    return read(_tables->turnTable, &TurnTableConfig::turnTableDataConfigs, "Configs/TurnTableConfig",
                &TurnTable::TurnTableDataConfig::turnTableProbabilities);
}

const ProbabilityShowConfig& ConfigsManager::GetProbabilityShowConfig() {
    return read(_tables->probabilityShow, &ProbabilityShowConfig::probabilityDatas,
                "Configs/ProbabilityShowConfig",
                &ProbabilityShowConfig::ProbabilityData::probabilityDetailDatas);
}

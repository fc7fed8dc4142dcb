#pragma once
#include "engine/prelude.h"

struct AvatarConfig;
struct ChapterConfig;
struct DivisionConfig;
struct DivisionRewardConfig;
struct ItemConfig;
struct MapConfig;
struct PassConfig;
struct ProbabilityShowConfig;
struct RedeemConfig;
struct RewardConfig;
struct ShopConfig;
struct SuitEffectConfig;
struct SystemConfig;
struct TaskConfig;
struct TurnTableConfig;
struct WeaponConfig;

// The tables that designers tune, each a file in "Configs/" with the name of its class; docs/assets.md says
// how to write them. A table is read when it is first asked for, and never changes while the game runs.
// Whoever uses one includes its header.
class ConfigsManager {
public:
    ConfigsManager();
    ~ConfigsManager();
    static ConfigsManager& getInstance() { return the<ConfigsManager>(); }

    const SystemConfig& GetSystemConfig();
    const DivisionConfig& GetDivisionConfig();
    const DivisionRewardConfig& GetDivisionRewardConfig();
    const WeaponConfig& GetWeaponConfig();
    const MapConfig& GetMapConfig();
    const AvatarConfig& GetAvatarConfig();
    const ChapterConfig& GetChapterConfig();
    const ItemConfig& GetItemConfig();
    const ShopConfig& GetShopConfig();
    const TaskConfig& GetTaskConfig();
    const PassConfig& GetPassConfig();
    const RewardConfig& GetRewardConfig();
    const RedeemConfig& GetRedeemConfig();
    const SuitEffectConfig& GetSuitEffectConfig();
    const TurnTableConfig& GetTurnTableConfig();
    const ProbabilityShowConfig& GetProbabilityShowConfig();

private:
    struct Tables;
    const std::unique_ptr<Tables> _tables;
};

#include "common/AssetRule.h"
#include "profile/config/ConfigsManager.h"

namespace {

const AssetRule weapons("Configs/WeaponConfig.tsv",
                        [](const AssetFile&) { ConfigsManager::getInstance().GetWeaponConfig(); });
const AssetRule others("Configs/*.tsv", [](const AssetFile&) {});

}  // namespace

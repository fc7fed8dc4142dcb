#include "network/match/NetworkRegisterWeapons.h"

#include "engine/assets/Resources.h"
#include "match/weapons/NewWeaponManager.h"
#include "network/match/NetworkTemplates.h"

std::vector<std::string> GetNetworkRegisterWeapons(int weaponID) {
    return GetNetworkRegisterWeapons(Game::NewWeaponManager::templateOf(weaponID));
}

std::vector<std::string> GetNetworkRegisterWeapons(const std::string& weapon) {
    if (weapon.empty() || !resources().prefab(weapon)) return {};
    std::vector<std::string> paths{NetworkTemplates::pathFor(weapon)};
    for (const std::string& made : NetworkTemplates::madeBy(weapon)) paths.push_back(made);
    return paths;
}

// Lists what the tables name although it is switched off, or its pictures or templates are not there yet: our list of things to draw and build.
#include "common/assets/Prize.h"
#include "engine/assets/Resources.h"
#include "engine/prelude.h"
#include "match/weapons/NewWeaponManager.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/config/WeaponConfig.h"

namespace {

size_t missing = 0;

void list(LevelPassType type, int id, const std::vector<std::string>& paths) {
    if (id == 0) return;  // stands for a random one
    std::string faults = ConfigsManager::getInstance().isDisabled(type, id) ? " (switched off)" : "";
    for (const std::string& path : paths)
        if (resources().file(path, {".svg", ".png", ".json"}).empty()) faults += " " + path;
    if (faults.empty()) return;
    fmt::print("{} {}:{}\n", id, Prize(type, id).name(), faults);
    ++missing;
}

void listAll() {
    ConfigsManager& configs = ConfigsManager::getInstance();
    fmt::print("Weapons\n");
    for (const WeaponConfig::Weapon& weapon : configs.GetWeaponConfig().weapons)
        list(LevelPassType::Weapon, weapon.id,
             {weapon.SkillPath, Game::NewWeaponManager::templateOf(weapon.id)});
    fmt::print("\nSuits\n");
    for (const AvatarConfig::Avatar& suit : configs.GetAvatarConfig().avatars)
        list(LevelPassType::Skin, suit.id, {fmt::format("Suit/hero{0}/head_{0}", suit.id)});
    fmt::print("\nMaps\n");
    for (const MapConfig::Map& map : configs.GetMapConfig().maps)
        list(LevelPassType::Map, map.id,
             {fmt::format("Prefabs/Map/Map_{}", map.id), fmt::format("Map/Preview/{:02}", map.id)});
}

}  // namespace

int main() {
    App app;
    listAll();
    fmt::print("\n{} things are not complete\n", missing);
}

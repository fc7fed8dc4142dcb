#pragma once
#include "match/weapons/NewWeaponManager.h"

#include <filesystem>
#include <vector>

// The ids of all weapons that are there, for tests that hold for each of them.
inline std::vector<int> allWeapons() {
    std::vector<int> ids;
    for (int id = 1; !Game::NewWeaponManager::templateOf(id).empty(); ++id)
        if (std::filesystem::exists("assets/" + Game::NewWeaponManager::templateOf(id) + ".json"))
            ids.push_back(id);
    return ids;
}

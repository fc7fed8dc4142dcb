#pragma once
#include "match/weapons/NewWeaponManager.h"

#include <vector>

// The ids of all weapons, for tests that hold for each of them.
inline std::vector<int> allWeapons() {
    std::vector<int> ids;
    for (int id = 1; !Game::NewWeaponManager::templateOf(id).empty(); ++id) ids.push_back(id);
    return ids;
}

// The first id that is none.
inline int beyondWeapons() {
    return allWeapons().back() + 1;
}

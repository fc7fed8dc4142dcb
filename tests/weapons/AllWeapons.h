#pragma once
#include <cstdlib>
#include <fstream>
#include <string>
#include <vector>

// The ids of all weapons, for tests that hold for each of them.
inline std::vector<int> allWeapons() {
    std::vector<int> ids;
    std::ifstream table("assets/Configs/WeaponConfig.tsv");
    for (std::string row; std::getline(table, row);)
        if (const int id = std::atoi(row.c_str())) ids.push_back(id);
    return ids;
}

// The first id that is none.
inline int beyondWeapons() {
    return allWeapons().back() + 1;
}

#pragma once
#include <filesystem>
#include <fmt/format.h>
#include <vector>

// The ids of all maps, for tests that hold for each of them.
inline std::vector<int> allMaps() {
    std::vector<int> ids;
    for (int id = 1; std::filesystem::exists(fmt::format("assets/Prefabs/Map/Map_{}.json", id)); ++id)
        ids.push_back(id);
    return ids;
}

#pragma once
#include <algorithm>
#include <vector>

inline bool contains(const std::vector<int>& ids, int id) {
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

#include "profile/common/RandomUtil.h"

#include "engine/prelude.h"
#include "profile/common/contains.h"

#include <algorithm>

namespace {

int anyOf(const std::vector<int>& list, size_t count) {
    return list[the<Random>().range(0, static_cast<int>(count))];
}

}  // namespace

int RandomUtil::RandomIntList(const std::vector<int>& exclude, const std::vector<int>& list) {
    std::vector<int> allowed;
    std::copy_if(list.begin(), list.end(), std::back_inserter(allowed),
                 [&](int id) { return !contains(exclude, id); });
    const std::vector<int>& from = allowed.empty() ? list : allowed;
    return from.empty() ? 0 : anyOf(from, from.size());
}

int RandomUtil::RandomIntList(const std::vector<int>& list, int exclude) {
    if (list.empty()) return 0;
    if (list.size() == 1) return list.front();
    const int picked = anyOf(list, list.size() - 1);
    return picked == exclude ? list.back() : picked;
}

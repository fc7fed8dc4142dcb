#include "screens/results/TierBadge.h"

#include <algorithm>

namespace {
const Registered<TierBadge> registered("TierBadge");
}

void TierBadge::show(int idDivision) {
    const int tier = std::clamp(idDivision, 1, static_cast<int>(rankIcons.size()));
    object().get<Image>()->picture = rankIcons[static_cast<size_t>(tier - 1)];
}

#include "profile/economy/Things.h"

#include <algorithm>

Things::Ids Things::all(std::initializer_list<UnlockItemSource> sources) const {
    Ids ids;
    for (int id = 1; id < count(); ++id)
        if (sources.size() == 0 ||
            std::find(sources.begin(), sources.end(), _rows[id].source) != sources.end())
            ids.push_back(id);
    return ids;
}

Things::Ids Things::usable(std::initializer_list<UnlockItemSource> sources) const {
    Ids ids = all(sources);
    dropUnusable(ids);
    return ids;
}

void Things::dropUnusable(Ids& ids) const {
    std::erase_if(ids, [this](int id) { return !isUsable(id); });
}

Things::Ids Things::asPlayersSeeThem(Ids ids) const {
    const auto place = [this](int id) { return has(id) ? _rows[id].index : 0; };
    std::stable_sort(ids.begin(), ids.end(), [&](int a, int b) { return place(a) < place(b); });
    return ids;
}

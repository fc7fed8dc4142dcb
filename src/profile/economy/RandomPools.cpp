#include "profile/economy/RandomPools.h"

#include "engine/base/Texts.h"
#include "engine/prelude.h"
#include "engine/store/Preferences.h"

RandomPools::RandomPools(const Things& things, std::string key, std::vector<const char*> purposes)
    : _things(things), _key(std::move(key)), _purposes(std::move(purposes)) {}

void RandomPools::load(const Ids& owned) {
    for (size_t purpose = _pools.size(); purpose < _purposes.size(); ++purpose) {
        Pool& pool = _pools.emplace_back(Pool{_key + _purposes[purpose], {}, {}});
        Ids stored = splitNumbers(the<Preferences>().getText(pool.key), ',');
        const bool isNew = stored.empty();
        if (isNew)
            std::copy_if(owned.begin(), owned.end(), std::back_inserter(stored),
                         [&](int id) { return takes(purpose, id); });
        for (const int id : stored) (_things.isUsable(id) ? pool.ids : pool.unusable).push_back(id);
        if (isNew) store(pool);
    }
}

void RandomPools::store(const Pool& pool) const {
    Ids all = pool.ids;
    all.insert(all.end(), pool.unusable.begin(), pool.unusable.end());
    the<Preferences>().setText(pool.key, joinNumbers(all, ','));
}

const RandomPools::Ids* RandomPools::find(int purpose) const {
    return purpose >= 0 && static_cast<size_t>(purpose) < _pools.size() ? &_pools[purpose].ids : nullptr;
}

bool RandomPools::holds(int purpose, int id) const {
    const Ids* const pool = find(purpose);
    return pool && contains(*pool, id);
}

bool RandomPools::set(int purpose, int id, bool in) {
    if (!find(purpose) || holds(purpose, id) == in || (in && !_things.isUsable(id))) return false;
    Ids& ids = _pools[purpose].ids;
    if (in) ids.push_back(id);
    else std::erase(ids, id);
    store(_pools[purpose]);
    return true;
}

void RandomPools::join(int id) {
    for (size_t purpose = 0; purpose < _pools.size(); ++purpose)
        if (takes(purpose, id)) set(static_cast<int>(purpose), id, true);
}

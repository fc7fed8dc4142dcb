/*
 * Draws maps from one pool per mode and lets players change those pools. Draws and changes go
 * through filled(), which builds a pool when it is first needed and keeps it in memory; only set()
 * writes one to the preferences. With `useFirstRandom`, draws first work through the order for new
 * players, as far as the pool holds its maps, and are random afterwards. load() hands over that
 * order.
 */
#include "profile/maps/MapSelectManager.h"

#include "neighbours/Neighbours.h"
#include "profile/common/RandomUtil.h"
#include "profile/common/contains.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/maps/MapManager.h"
#include "profile/store/UserDataManager.h"

namespace {

const MapConfig& table() {
    return ConfigsManager::getInstance().GetMapConfig();
}

std::vector<int> everyMap() {
    std::vector<int> ids;
    for (const MapConfig::Map& map : table().maps)
        if (map.id > 0) ids.push_back(map.id);
    return ids;
}

// The maps that new players see first, in that order.
std::vector<int> firstMaps() {
    std::vector<int> ids = everyMap();
    // An index of 0 or less keeps a map out of the order: indexes 2, 0 and 1 for maps 1, 2 and 3
    // give 3, 1.
    std::erase_if(ids, [](int id) { return table().GetMap(id).firstRandomIndex <= 0; });
    std::stable_sort(ids.begin(), ids.end(), [](int a, int b) {
        return table().GetMap(a).firstRandomIndex < table().GetMap(b).firstRandomIndex;
    });
    return ids;
}

}  // namespace

void MapSelectManager::load() {
    _firstDraws.load(firstMaps(), [](int id) { return id > 0 && !table().GetMap(id).isDisable; });
}

int MapSelectManager::GetRandomMap(Duel::DuelType duelType, bool useFirstRandom) {
    const std::vector<int>& pool = filled(of(duelType));
    const std::vector<int>& first = _firstDraws.left();
    // Maps outside the pool are passed over but not reported as drawn: with 4, 2 left and a pool
    // of 2, 5 the draw is 2, and 4 is not used up by it.
    const auto next = std::find_if(first.begin(), first.end(), [&](int id) { return contains(pool, id); });
    if (!useFirstRandom || next == first.end())
        return pool.empty() ? Map::MapManager::GetInstance().getRandomMap()
                            : RandomUtil::RandomIntList({}, pool);
    // Copied first, as `next` points into the list of draws left, which drawn() may change.
    const int map = *next;
    _firstDraws.drawn(map);
    return map;
}

MapSelectManager::Pool& MapSelectManager::of(Duel::DuelType duelType) {
    switch (duelType) {
        case Duel::DuelType::Two: return _twoPlayer;
        case Duel::DuelType::TeamBattle: return _teamBattle;
        case Duel::DuelType::NetworkTwo: return _network;
        default: return _onePlayer;
    }
}

bool MapSelectManager::Pool::takes(int mapId) const {
    const MapConfig::Map& map = table().GetMap(mapId);
    return mapId > 0 && !map.isDisable && (map.isNetwork || !isNetwork);
}

// Duplicates go too, so the size of a pool is its number of different maps, which set() needs to
// spot the last one.
std::vector<int> MapSelectManager::Pool::only(const std::vector<int>& ids) const {
    std::vector<int> taken;
    for (const int id : ids)
        if (takes(id) && !contains(taken, id)) taken.push_back(id);
    return taken;
}

// An update can withdraw every map of a pool; then it begins anew.
const std::vector<int>& MapSelectManager::filled(Pool& pool) {
    if (!pool.maps.empty()) return pool.maps;
    Map::MapManager::GetInstance();  // a new player gets his maps there
    std::vector<int> owned = *UserDataManager::GetInstance().unlockMapList;
    if (pool.isNetwork) std::sort(owned.begin(), owned.end());
    // Each step runs only when the one before left nothing: the stored choice, then the owned
    // maps, then every map that the pool takes.
    pool.maps = pool.only(splitNumbers(the<Preferences>().getText(pool.key), '@'));
    if (pool.maps.empty()) pool.maps = pool.only(owned);
    if (pool.maps.empty()) pool.maps = pool.only(everyMap());
    return pool.maps;
}

bool MapSelectManager::set(Pool& pool, int mapId, bool isRandom) {
    if (!pool.takes(mapId) || !Map::MapManager::GetInstance().isUnlock(mapId)) return false;
    // filled() must run before the lines below, which use pool.maps directly.
    if (contains(filled(pool), mapId) == isRandom) return false;
    if (!isRandom && pool.maps.size() == 1) {
        screens().ShowNotices("UI/MapLimite");
        return false;
    }
    if (isRandom) pool.maps.push_back(mapId);
    else std::erase(pool.maps, mapId);
    the<Preferences>().setText(pool.key, joinNumbers(pool.maps, '@'));
    return true;
}

bool MapSelectManager::IsMapCanRandom(int mapId, Duel::DuelType duelType) {
    return contains(filled(of(duelType)), mapId);
}

bool MapSelectManager::IsMapBan(Duel::DuelType duelType) {
    return filled(of(duelType)).size() != UserDataManager::GetInstance().unlockMapList->size();
}

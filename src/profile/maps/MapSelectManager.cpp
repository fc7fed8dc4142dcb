#include "profile/maps/MapSelectManager.h"

#include "neighbours/Neighbours.h"
#include "profile/common/RandomUtil.h"
#include "profile/common/contains.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/maps/MapManager.h"
#include "profile/store/UserDataManager.h"

namespace {

constexpr const char* firstKey = "FirstRandomMapKey";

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
    std::erase_if(ids, [](int id) { return table().GetMap(id).firstRandomIndex <= 0; });
    std::stable_sort(ids.begin(), ids.end(), [](int a, int b) {
        return table().GetMap(a).firstRandomIndex < table().GetMap(b).firstRandomIndex;
    });
    return ids;
}

}  // namespace

MapSelectManager::MapSelectManager() {
    if (_firstRandomIsOver) return;
    const std::string stored = the<Preferences>().getText(firstKey);
    _firstRandomMap = stored.empty() ? firstMaps() : splitNumbers(stored, ',');
    std::erase_if(_firstRandomMap, [](int id) { return id <= 0 || table().GetMap(id).isDisable; });
    if (stored.empty()) storeFirst();
}

// Each id ends with a comma, the last one too.
void MapSelectManager::storeFirst() {
    std::string text;
    for (const int id : _firstRandomMap) text += std::to_string(id) + ',';
    the<Preferences>().setText(firstKey, text);
}

void MapSelectManager::UnuseFirstRandomMap() {
    _firstRandomMap.clear();
    _firstRandomIsOver = true;
}

int MapSelectManager::GetRandomMap(Duel::DuelType duelType, bool useFirstRandom) {
    const std::vector<int>& pool = filled(of(duelType));
    const auto first = std::find_if(_firstRandomMap.begin(), _firstRandomMap.end(),
                                    [&](int id) { return contains(pool, id); });
    if (!useFirstRandom || first == _firstRandomMap.end())
        return pool.empty() ? Map::MapManager::GetInstance().getRandomMap()
                            : RandomUtil::RandomIntList({}, pool);
    const int map = *first;
    _firstRandomMap.erase(first);
    if (_firstRandomMap.empty()) UnuseFirstRandomMap();
    else storeFirst();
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
    pool.maps = pool.only(splitNumbers(the<Preferences>().getText(pool.key), '@'));
    if (pool.maps.empty()) pool.maps = pool.only(owned);
    if (pool.maps.empty()) pool.maps = pool.only(everyMap());
    return pool.maps;
}

bool MapSelectManager::set(Pool& pool, int mapId, bool isRandom) {
    if (!pool.takes(mapId) || !Map::MapManager::GetInstance().isUnlock(mapId)) return false;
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

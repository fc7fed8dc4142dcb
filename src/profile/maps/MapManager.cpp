/*
 * Keeps the list of maps a player owns in step with the map table and with the pools for random
 * draws. load() gives a player without any known map those that everybody has, and fills the
 * display order. Both unlock() and isUnlock() can add a map through own(), which also saves the
 * list, but only unlock() tells listeners. Previews are looked up by map number.
 */
#include "profile/maps/MapManager.h"

#include "engine/draw/Picture.h"
#include "profile/common/RandomUtil.h"
#include "profile/common/contains.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/MapConfig.h"
#include "profile/maps/MapSelectManager.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>

namespace Map {

namespace {

const std::vector<MapConfig::Map>& table() {
    return ConfigsManager::getInstance().GetMapConfig().maps;
}

// An id is also the map's row in the table, and row 0 is no map. With 12 rows, ids 1 to 11 exist.
bool exists(int id) {
    return id > 0 && static_cast<size_t>(id) < table().size();
}

std::vector<int>& owned() {
    return *UserDataManager::GetInstance().unlockMapList;
}

bool isOwned(int id) {
    return contains(owned(), id);
}

}  // namespace

// What everybody has is stored with the next map that is won.
void MapManager::load() {
    std::vector<MapConfig::Map> maps = table();
    if (std::none_of(owned().begin(), owned().end(), exists))
        for (const MapConfig::Map& map : maps)
            if (map.id > 0 && map.get == 0) owned().push_back(map.id);
    // Sorts a copy, since table()[mapId] needs the table itself to stay in the order of ids.
    std::stable_sort(maps.begin(), maps.end(),
                     [](const auto& a, const auto& b) { return a.order < b.order; });
    for (const MapConfig::Map& map : maps) mapIDs.push_back(map.id);
}

// A map that everybody has may be newer than the player's list.
bool MapManager::isUnlock(int mapId) {
    if (mapId == 0) return true;
    if (!exists(mapId)) return false;
    if (isOwned(mapId)) return true;
    if (table()[mapId].get != 0) return false;
    own(mapId);
    return true;
}

void MapManager::unlock(int mapId) {
    if (!exists(mapId) || isOwned(mapId)) return;
    own(mapId);
    mapUnlockCallback(mapId);
}

void MapManager::own(int mapId) {
    // The list comes first: the pools ask isUnlock(), which refuses a map that must be won until
    // it stands here.
    owned().push_back(mapId);
    MapSelectManager& pools = MapSelectManager::GetInstance();
    pools.SetOnePlayerMapRandom(mapId, true);
    pools.SetTwoPlayerMapRandom(mapId, true);
    pools.SetNetworkMapRandom(mapId, true);
    UserDataManager::GetInstance().SaveUnlockMapList();
}

int MapManager::getRandomMap() const {
    std::vector<int> ids;
    for (const MapConfig::Map& map : table())
        if (map.id > 0 && !map.isDisable) ids.push_back(map.id);
    // Map 1 stands in when the table has no enabled map.
    return ids.empty() ? 1 : RandomUtil::RandomIntList({}, ids);
}

void MapManager::OnLoad() {
    for (const int id : mapIDs) TryGetSprite(id);
    TryGetRandomSprite();
}

const Picture* MapManager::TryGetSprite(int mapID) const {
    return resources().get<Picture>(fmt::format("Map/Preview/{:02}", mapID));
}

const Picture* MapManager::TryGetRandomSprite() const {
    return resources().get<Picture>("Map/Preview/random");
}

}  // namespace Map

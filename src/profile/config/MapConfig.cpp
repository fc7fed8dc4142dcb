#include "profile/config/MapConfig.h"

#include "profile/config/Rows.h"

const MapConfig::Map& MapConfig::GetMap(int id) const {
    return rowAt(maps, id);
}

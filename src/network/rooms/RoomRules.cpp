#include "network/rooms/RoomRules.h"

#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/Global.h"
#include "profile/config/MapConfig.h"
#include "profile/config/WeaponConfig.h"

#include <algorithm>

namespace {

constexpr size_t longestName = 40;  // letters

ConfigsManager& tables() {
    return ConfigsManager::getInstance();
}

// How many bytes the letter takes that begins here; 0 for what is none.
size_t letterAt(const std::string& text, size_t at) {
    const auto byte = [&](size_t i) { return i < text.size() ? static_cast<unsigned char>(text[i]) : 0; };
    const unsigned first = byte(at);
    if (first < 0x80) return first >= ' ' && first != 0x7F;
    const size_t size = first >= 0xC2 && first < 0xE0   ? 2
                        : (first & 0xF0) == 0xE0        ? 3
                        : first >= 0xF0 && first < 0xF5 ? 4
                                                        : 0;
    for (size_t i = 1; i < size; ++i)
        if ((byte(at + i) & 0xC0) != 0x80) return 0;
    return size;
}

}  // namespace

namespace RoomRules {

bool isWeapon(int id) {
    const WeaponConfig::Weapon& weapon = tables().GetWeaponConfig().getWeapon(id);
    return id == 0 || (weapon.isWifi && !weapon.isDisable);
}

bool isSkin(int id) {
    return id >= 0 && static_cast<size_t>(id) < tables().GetAvatarConfig().avatars.size();
}

bool isColor(int id) {
    return id >= 0 && static_cast<size_t>(id) < std::size(Global::ColorConfig::skinColors);
}

bool isMap(int id) {
    const MapConfig::Map& map = tables().GetMapConfig().GetMap(id);
    return id == 0 || (map.isNetwork && !map.isDisable);
}

std::vector<int> weaponsOf(std::vector<int> ids) {
    std::erase_if(ids, [](int id) { return id == 0 || !isWeapon(id); });
    return ids;
}

std::vector<int> skinsOf(std::vector<int> ids) {
    std::erase_if(ids, [](int id) { return id == 0 || !isSkin(id); });
    return ids;
}

std::string nameFor(const std::string& typed) {
    std::string name;
    size_t letters = 0;
    for (size_t i = 0; i < typed.size() && letters < longestName;) {
        const size_t size = letterAt(typed, i);
        name += typed.substr(i, size);
        letters += size > 0;
        i += std::max<size_t>(size, 1);
    }
    return name;
}

}  // namespace RoomRules

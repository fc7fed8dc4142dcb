#include "match/controls/SavedPlace.h"

#include "engine/base/Texts.h"
#include "engine/store/Preferences.h"

#include <algorithm>

std::optional<Vec2> savedPlace(const std::string& key) {
    const std::vector<std::string> parts = splitText(the<Preferences>().getText(key), '@');
    if (parts.size() != 2) return {};
    const std::optional<float> x = parseNumber<float>(parts[0]), y = parseNumber<float>(parts[1]);
    if (!x || !y) return {};
    return Vec2(*x, *y);
}

void savePlace(const std::string& key, Vec2 place) {
    the<Preferences>().setText(key, formatText("{0}@{1}", place.x, place.y));
}

Vec2 keptWithin(Vec2 place, const Box& room) {
    return {std::max(room.min.x, std::min(place.x, room.max.x)),
            std::max(room.min.y, std::min(place.y, room.max.y))};
}

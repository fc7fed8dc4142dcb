/*
 * Checks that on a map with a MapReset every MapSubComponent, hidden ones included, either belongs
 * to a group or is put back by that reset; maps without a MapReset are passed over.
 */
#include "common/assets/AssetRule.h"
#include "match/arena/MapReset.h"

namespace {

// Or the next round would begin without it.
const AssetRule maps("Prefabs/Map/Map_*.json", [](const AssetFile& file) {
    const Object* map = resources().prefab(file.path);
    const MapReset* reset = map ? map->get<MapReset>() : nullptr;
    if (!reset) return;
    for (const MapSubComponent* part : map->allBelow<MapSubComponent>(Hidden::include))
        if (!part->isOfGroup() && !reset->resets(*part))
            logError(
                "{}: _subComponents of MapReset lacks \"{}\", so its {} is not put back for the next round",
                file.file, part->object().name(), part->className());
});

}  // namespace

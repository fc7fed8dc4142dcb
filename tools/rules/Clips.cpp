#include "common/assets/AssetRule.h"
#include "engine/time/ClipPlayer.h"

namespace {

const AssetRule clips("Clips/*.json", [](const AssetFile& file) { resources().get<Clip>(file.path); });

// What the clips of a template move must be there.
void clipsFit(const AssetFile& file) {
    const Object* prefab = resources().prefab(file.path);
    if (!prefab) return;
    for (ClipPlayer* player : prefab->allBelow<ClipPlayer>(Hidden::include)) player->check();
}
const AssetRule templates("Prefabs/*.json", clipsFit);
const AssetRule scenes("Scenes/*.json", clipsFit);

}  // namespace

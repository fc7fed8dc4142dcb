#include "common/assets/AssetRule.h"

namespace {

void loads(const AssetFile& file) {
    resources().prefab(file.path);
}
const AssetRule templates("Prefabs/*.json", loads);
const AssetRule scenes("Scenes/*.json", loads);

// Templates are data too, but their loader reads them already.
const AssetRule data("*.json", [](const AssetFile& file) {
    if (!file.path.starts_with("Prefabs/") && !file.path.starts_with("Scenes/")) readData(file.path);
});

}  // namespace

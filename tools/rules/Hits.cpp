/*
 * Checks that parts which strike others in duel prefabs can meet anyone at all. Both a TriggerHit
 * and a PiercingBullet need at least one trigger collider on their object or below it, hidden ones
 * included, and a TriggerHit is also asked for its own mistake.
 */
#include "common/assets/AssetRule.h"
#include "engine/physics/Collider.h"
#include "weapons/parts/PiercingBullet.h"
#include "weapons/parts/TriggerHit.h"

#include <algorithm>

namespace {

const AssetRule hits("Prefabs/Duel/*.json", [](const AssetFile& file) {
    const Object* whole = resources().prefab(file.path);
    if (!whole) return;
    // A null text means no complaint, so the result of mistake() can be handed over untested.
    const auto refuse = [&](const Component& part, const char* what) {
        if (what) logError("{}: {} of \"{}\" {}", file.file, part.className(), part.object().name(), what);
    };
    const auto needsTrigger = [&](const Component& part) {
        const std::vector<Collider*> all = part.object().allBelow<Collider>(Hidden::include);
        if (std::ranges::none_of(all, &Collider::isTrigger))
            refuse(part, "has no trigger to meet anybody with");
    };
    for (const Game::TriggerHit* hit : whole->allBelow<Game::TriggerHit>(Hidden::include)) {
        refuse(*hit, hit->mistake());
        needsTrigger(*hit);
    }
    for (const Game::PiercingBullet* bullet : whole->allBelow<Game::PiercingBullet>(Hidden::include))
        needsTrigger(*bullet);
});

}  // namespace

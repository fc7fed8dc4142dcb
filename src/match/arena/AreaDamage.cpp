#include "match/arena/AreaDamage.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

namespace {
const Registered<AreaDamage> registered("AreaDamage");
}

void AreaDamage::describe(Fields& f) {
    f("timeSpan", timeSpan)("damage", damage)("timeSpanCount", timeSpanCount)("_armeTag", _armeTag);
}

void AreaDamage::triggerStay(Collider& other) {
    if (timeSpanCount > 0 || other.object().hasTag(_armeTag)) return;
    timeSpanCount = timeSpan;
    if (const PlayerRoot* fighter = other.object().getAbove<PlayerRoot>())
        fighter->barre->TakeDamage(damage * (fighter->link() ? 0.25f : 0.5f));
}

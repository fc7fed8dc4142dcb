#include "match/arena/MapGivesWay.h"

#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "match/fighter/PlayerRoot.h"

#include <algorithm>

namespace {

const Registered<MapGivesWay> registered("MapGivesWay");
constexpr float strained = 0.05f;  // units by which a hinge is open

bool isOfSomebodySqueezed(const Collider* part) {
    const PlayerRoot* fighter = part->object().getAbove<PlayerRoot>();
    return fighter && std::ranges::any_of(fighter->object().allBelow<HingeJoint>(),
                                          [](const HingeJoint* hinge) { return hinge->gap() > strained; });
}

}  // namespace

void MapGivesWay::step() {
    SolidWhenFree::step();
    if (std::ranges::any_of(the<Physics>().overlapping(*object().get<Collider>()), isOfSomebodySqueezed))
        pass();
}

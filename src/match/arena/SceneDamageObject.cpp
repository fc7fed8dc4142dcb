#include "match/arena/SceneDamageObject.h"

#include "engine/physics/Collider.h"
#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

namespace {
const Registered<SceneDamageObject> registered("SceneDamageObject");
constexpr int breakingLayer = 13;  // what lies on it makes the thing vanish
constexpr double trembling = 0.2;  // seconds; a part that is back so soon has never been away
}  // namespace

void SceneDamageObject::collisionEnter(const Collision& c) {
    const Object& other = c.otherObject();
    if (isPartOfFighter(other)) {
        const double now = the<Clock>().seconds();
        const auto [last, isNew] = _touched.try_emplace(&other, now);
        if (!isNew && now - std::exchange(last->second, now) < trembling) return;
        if (const PlayerRoot* fighter = other.getAbove<PlayerRoot>()) fighter->barre->TakeDamage(_damage);
    } else if (other.layer() == breakingLayer) {
        object().hide();
    }
}

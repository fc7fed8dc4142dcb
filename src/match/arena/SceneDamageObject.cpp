#include "match/arena/SceneDamageObject.h"

#include "engine/physics/Collider.h"
#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

namespace {
const Registered<SceneDamageObject> registered("SceneDamageObject");
constexpr int breakingLayer = 13;  // what lies on it makes the thing vanish
constexpr double trembling = 0.2;  // seconds
}  // namespace

void SceneDamageObject::collisionEnter(const Collision& c) {
    const Object& other = c.otherObject();
    if (isPartOfFighter(other)) {
        if (hasJustLeft(other)) return;
        if (const PlayerRoot* fighter = other.getAbove<PlayerRoot>()) fighter->barre->TakeDamage(_damage);
    } else if (other.layer() == breakingLayer) {
        object().hide();
    }
}

void SceneDamageObject::collisionExit(const Collision& c) {
    const Object& other = c.otherObject();
    if (isPartOfFighter(other)) _left.insert_or_assign(&other, the<Clock>().seconds());
}

// Who is pressed against it trembles. A part that is back so soon has never been away.
bool SceneDamageObject::hasJustLeft(const Object& part) {
    const double now = the<Clock>().seconds();
    std::erase_if(_left, [now](const auto& it) { return now - it.second >= trembling; });
    return _left.contains(&part);
}

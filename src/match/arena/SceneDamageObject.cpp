#include "match/arena/SceneDamageObject.h"

#include "engine/physics/Collider.h"
#include "match/fighter/BodyPart.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"

namespace {
const Registered<SceneDamageObject> registered("SceneDamageObject");
constexpr int breakingLayer = 13;  // what lies on it makes the thing vanish
}  // namespace

void SceneDamageObject::collisionEnter(const Collision& c) {
    const Object& other = c.otherObject();
    if (isPartOfFighter(other)) {
        if (const PlayerRoot* fighter = other.getAbove<PlayerRoot>()) fighter->barre->TakeDamage(_damage);
    } else if (other.layer() == breakingLayer) {
        object().hide();
    }
}

#include "match/weapons/WeaponHit.h"

#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/flow/GameManager.h"

namespace Game {

PlayerRoot* fighterOf(const Object& part) {
    return part.parent() ? part.parent()->get<PlayerRoot>() : nullptr;
}

bool hurtFighter(const Object& part, float damage) {
    const PlayerRoot* fighter = fighterOf(part);
    const bool body = CollisionWeapon::zoneDamage(part, 1) > 0;
    if (!fighter || !body || GameManager::Instance()->isNotHurtSetting) return false;
    if (fighter->objShield && fighter->objShield->isShown()) return false;
    fighter->barre->TakeDamage(damage);
    return true;
}

bool hurtPart(const Object& part, float damage) {
    return hurtFighter(part, CollisionWeapon::zoneDamage(part, damage));
}

void throwFighter(const Object& part, Vec2 by) {
    const PlayerRoot* fighter = fighterOf(part);
    if (!fighter || by == Vec2()) return;
    for (Body* body : fighter->object().allBelow<Body>()) body->setVelocity(body->velocity() + by);
}

}  // namespace Game

#include "match/weapons/WeaponHit.h"

#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/fighter/skinad.h"
#include "match/state/GameManager.h"
#include "match/weapons/SolidWhenFree.h"

#include <algorithm>
#include <cmath>

namespace Game {

PlayerRoot* fighterOf(const Object& part) {
    return part.parent() ? part.parent()->get<PlayerRoot>() : nullptr;
}

bool isBodyPart(const Object& part) {
    return CollisionWeapon::zoneDamage(part, 1) > 0;
}

bool isRaisedShield(const Object& thing) {
    const PlayerRoot* fighter = fighterOf(thing);
    return fighter && fighter->objShield == &thing;
}

PlayerRoot* reachedFighter(const Object& part) {
    PlayerRoot* fighter = fighterOf(part);
    return fighter && !fighter->isShielded() ? fighter : nullptr;
}

PlayerRoot* struckFighter(const Object& part) {
    return isBodyPart(part) ? reachedFighter(part) : nullptr;
}

bool damageCounts() {
    return !GameManager::Instance()->isNotHurtSetting;
}

void takeHealth(const PlayerRoot& fighter, float damage) {
    if (damageCounts()) takeHealthAnyway(fighter, damage);
}

void takeHealthAnyway(const PlayerRoot& fighter, float damage) {
    if (!fighter.isShielded()) fighter.barre->TakeDamage(damage);
}

bool hurtFighter(const Object& part, float damage) {
    const PlayerRoot* fighter = struckFighter(part);
    if (fighter) takeHealth(*fighter, damage);
    return fighter;
}

bool hurtPart(const Object& part, float damage) {
    return hurtFighter(part, CollisionWeapon::zoneDamage(part, damage));
}

float loudnessOf(float damage) {
    constexpr float full = 0.03f;
    return damage > 0 ? std::min(1.0f, std::sqrt(damage / full)) : 1;
}

float massOf(const PlayerRoot& fighter) {
    float mass = 0;
    for (const Body* body : fighter.object().allBelow<Body>()) mass += body->mass();
    return mass;
}

void throwFighter(const Object& part, Vec2 by) {
    const PlayerRoot* fighter = fighterOf(part);
    if (!fighter || by == Vec2()) return;
    for (Body* body : fighter->object().allBelow<Body>()) body->setVelocity(body->velocity() + by);
}

void passUntilFree(const PlayerRoot& fighter) {
    for (skinad* part : fighter.object().allBelow<skinad>()) part->passUntilFree();
    for (SolidWhenFree* held : fighter.object().allBelow<SolidWhenFree>()) held->pass();
}

}  // namespace Game

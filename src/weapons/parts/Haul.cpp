#include "weapons/parts/Haul.h"

#include "match/fighter/PlayerRoot.h"

#include <algorithm>

namespace Game {

void haul(const PlayerRoot& fighter, Vec2 velocity, float acceleration) {
    const Vec2 missing = velocity - fighter.corpsDeAutreStick->velocity();
    const Vec2 push = missing.normalized() * std::min(acceleration, missing.length() / Clock::step);
    for (const Ref<Collider>& part : fighter.GetColliderList())
        if (Body* body = part ? part->body() : nullptr) body->addForce(push * body->mass());
}

bool flyTo(Body& thing, Vec2 place, float speed, float near) {
    const Vec2 way = place - thing.position();
    thing.setVelocity(way.normalized() * speed);
    return way.length() < near;
}

void ride(Body& carrier, Vec2 direction, float force) {
    const bool rests = direction == Vec2();
    carrier.setType(rests ? BodyType::fixed : BodyType::dynamic);
    if (!rests) carrier.addForce(direction.normalized() * force);
}

}  // namespace Game

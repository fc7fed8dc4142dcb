#include "weapons/parts/Haul.h"

#include "engine/object/Layers.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"

#include <algorithm>

namespace Game {

namespace {
void carryBearer(const Body& part) {
    if (const PlayerRoot* bearer = part.object().getAbove<PlayerRoot>()) bearer->playerDirection->carry();
}
}  // namespace

void haul(const PlayerRoot& fighter, Vec2 velocity, float acceleration) {
    fighter.playerDirection->carry();
    const Vec2 missing = velocity - fighter.corpsDeAutreStick->velocity();
    const Vec2 push = missing.normalized() * std::min(acceleration, missing.length() / Clock::step);
    for (const Ref<Collider>& part : fighter.GetColliderList())
        if (Body* body = part ? part->body() : nullptr) body->addForce(push * body->mass());
}

Vec2 alongWalls(Vec2 from, float radius, Vec2 velocity) {
    constexpr int wallsOfACorner = 2;
    for (int i = 0; i < wallsOfACorner && velocity != Vec2(); ++i) {
        const float reach = radius + velocity.length() * Clock::step;
        const RayHit wall = the<Physics>().ray(from, velocity, reach, the<Layers>().mask("map"));
        if (!wall || wall.collider->isTrigger()) break;
        velocity = velocity - wall.normal * std::min(0.0f, dot(velocity, wall.normal));
    }
    return velocity;
}

Vec2 alongWalls(const PlayerRoot& fighter, Vec2 velocity) {
    constexpr float headRadius = 0.8f, hipsRadius = 0.6f;  // units, with some room to spare
    return alongWalls(fighter.headRigibody->position(), headRadius,
                      alongWalls(fighter.corpsDeAutreStick->position(), hipsRadius, velocity));
}

void guide(Body& hand, Vec2 velocity) {
    constexpr float radius = 0.4f;  // units
    // Units by which its hinge may be open: when he is held up, it waits for him.
    constexpr float mostStrain = 0.08f;
    const HingeJoint* hinge = hand.object().get<HingeJoint>();
    if (hinge && hinge->isEnabled() && hinge->gap() > mostStrain) return;
    hand.moveBy(alongWalls(hand.position(), radius, velocity) * Clock::step);
}

void guideTo(Body& hand, Vec2 place, float speed) {
    const Vec2 way = place - hand.position();
    guide(hand, way.normalized() * std::min(speed, way.length() / Clock::step));
}

void drive(Body& leading, Vec2 velocity) {
    carryBearer(leading);
    guide(leading, velocity);
}

void driveTo(Body& leading, Vec2 place, float speed) {
    carryBearer(leading);
    guideTo(leading, place, speed);
}

void whirl(Body& held, Vec2 aim, float force) {
    constexpr float upright = 0.1f;  // the x of a direction of length 1
    if (std::abs(aim.normalized().x) > upright) held.addOwnForce({0, std::copysign(force, -aim.x)});
}

bool flyTo(Body& thing, Vec2 place, float speed, float near) {
    const Vec2 way = place - thing.position();
    thing.setVelocity(way.normalized() * speed);
    return way.length() < near;
}

void ride(Body& carrier, Vec2 direction, float force) {
    carryBearer(carrier);
    const bool rests = direction == Vec2();
    carrier.setType(rests ? BodyType::fixed : BodyType::dynamic);
    if (!rests) carrier.addForce(direction.normalized() * force);
}

}  // namespace Game

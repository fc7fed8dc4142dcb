#include "weapons/parts/Ground.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "engine/prelude.h"
#include "match/fighter/PlayerRoot.h"

#include <algorithm>

namespace Game {

namespace {
constexpr float deepest = 20, above = 0.2f;                               // units
constexpr float roomBelow = 1.55f, roomAbove = 1.95f, roomBeside = 1.6f;  // his hips; more than he measures
constexpr float pictureOverFloor = 12;  // units, when the two are near each other
constexpr float braking = 50;           // units a second, each second
constexpr float sinking = 4;            // units a second for each unit that he is too high
constexpr float teetering = 1.5f;       // units that he may still go on after he has stopped
constexpr float drawingBack = 6;        // units a second, for whom a swing has carried on
constexpr float fromTheEdge = 3, widestMap = 40, highestFlight = 40;

// Floor or wall, and neither a saucer nor a swing. What swings may hang on a floor, which has a body then.
bool isFirmBelow(Vec2 place) {
    const RayHit hit = the<Physics>().ray(place, {0, -1}, highestFlight, the<Layers>().mask("map"));
    if (!hit || !(hit.object()->hasTag("sol") || hit.object()->hasTag("mur"))) return false;
    const Body* body = hit.collider->body();
    return !body || body->type() == BodyType::fixed;
}

float topOfPicture(const PlayerRoot& fighter) {
    return fighter.object().position().y + fighter.standing().y + pictureOverFloor;
}
}  // namespace

Vec2 groundBelow(Vec2 place) {
    const RayHit hit =
        the<Physics>().ray(place + Vec2(0, above), {0, -1}, deepest, the<Layers>().mask("map"));
    return hit ? hit.point : place;
}

Vec2 overGround(Vec2 place, Vec2 velocity) {
    if (velocity.x == 0) return velocity;
    const float side = velocity.x < 0 ? -1.0f : 1.0f;
    for (float ahead = fromTheEdge; ahead < widestMap; ++ahead)
        if (isFirmBelow(place + Vec2(side * ahead, 0))) return velocity;
    return {0, velocity.y};
}

Vec2 insideArena(const PlayerRoot& fighter, Vec2 velocity) {
    return insideArena(fighter, *fighter.corpsDeAutreStick, velocity);
}

Vec2 insideArena(const PlayerRoot& fighter, const Body& ridden, Vec2 velocity) {
    const Vec2 place = ridden.position(), side(velocity.x < 0 ? -1.0f : 1.0f, 0);
    const auto wayToStop = [](float speed) { return speed > 0 ? speed * speed / (2 * braking) : 0; };
    const float runs = wayToStop(ridden.velocity().x * side.x), rises = wayToStop(ridden.velocity().y);
    const RayHit wall = the<Physics>().ray(place, side, runs + fromTheEdge, the<Layers>().mask("map"));
    const bool stopsHim = wall && wall.object()->hasTag("mur");  // cream at the rim of a plate does not
    if (!stopsHim && overGround(place + side * (runs + teetering), velocity) != velocity) {
        const bool isBeyond = !isFirmBelow(place + side * teetering) && overGround(place, -side) != Vec2();
        velocity.x = isBeyond ? -side.x * drawingBack : 0;
    }
    if (const float left = topOfPicture(fighter) - place.y; rises >= left)
        velocity.y = std::min(velocity.y, sinking * std::min(left, 0.0f));
    return velocity;
}

Vec2 dashInside(const PlayerRoot& fighter, Vec2 velocity) {
    const Vec2 place = fighter.corpsDeAutreStick->position();
    const float fastest = std::max(0.0f, topOfPicture(fighter) - place.y) / Clock::step;
    velocity = overGround(place, velocity);
    return {velocity.x, std::min(velocity.y, fastest)};
}

// From the place itself, as something right above it may be what it has touched.
Vec2 roomToLie(Vec2 place, float width) {
    constexpr float move = 0.05f;
    const Physics& physics = the<Physics>();
    const uint32_t map = the<Layers>().mask("map");
    for (const float side : {-1.0f, 1.0f})
        if (const RayHit wall = physics.ray(place, {side, 0}, width / 2, map))
            place.x = wall.point.x - side * width / 2;
    const RayHit ground = physics.ray(place, {0, -1}, deepest, map);
    if (!ground) return place;
    place.y = ground.point.y;
    const auto isHeld = [&](float end) {
        return bool(physics.ray(place + Vec2(end, above), {0, -1}, 2 * above, map));
    };
    for (float moved = 0; moved < width / 2; moved += move) {
        const bool left = isHeld(-width / 2), right = isHeld(width / 2);
        if (left == right) break;
        place.x += left ? -move : move;
    }
    return place;
}

Vec2 roomToStand(Vec2 hips) {
    const uint32_t map = the<Layers>().mask("map");
    const RayHit left = the<Physics>().ray(hips, {-1, 0}, roomBeside, map);
    const RayHit right = the<Physics>().ray(hips, {1, 0}, roomBeside, map);
    if (left && right) hips.x = (left.point.x + right.point.x) / 2;
    else if (left) hips.x = left.point.x + roomBeside;
    else if (right) hips.x = right.point.x - roomBeside;
    if (const RayHit ceiling = the<Physics>().ray(hips, {0, 1}, roomAbove, map))
        hips.y = ceiling.point.y - roomAbove;
    if (const RayHit floor = the<Physics>().ray(hips, {0, -1}, roomBelow, map))
        hips.y = floor.point.y + roomBelow;
    return hips;
}

}  // namespace Game

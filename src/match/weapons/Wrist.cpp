#include "match/weapons/Wrist.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/standsOn.h"

#include <algorithm>

namespace Game {

namespace {

constexpr float quickestAim = 40, quickestSwing = 12;  // degrees a step
constexpr int whileHeJumps = 4;  // steps; swung up quickly meanwhile, a heavy one would lift him, too
constexpr float shortWay = 45;   // degrees past straight down, for who aims there
constexpr float still = 0.3f;    // degrees a step: it has arrived
constexpr float margin = 4;      // degrees by which it looks ahead
// The y of an aim of length 1, and below: it need not come up from the floor.
constexpr float floorwards = -0.3f;
// Units a step by which an end may press against what is in its way: more for an aim that has to come up from the floor where he stands.
constexpr float gentlePress = 0.05f, floorPress = 0.25f;

// The end that sinks when it turns to this side: a corner of its bounds.
Vec2 sinkingEnd(const Collider& solid, bool left) {
    const Vec2 half = solid.size() / 2, along = solid.object().right();
    const bool isLower = left == (along.x * along.y > 0);
    return solid.center() + Vec2(left ? -half.x : half.x, isLower ? -half.y : half.y);
}

// From its middle line to the edge that goes first when it turns to this side.
Vec2 leadingEdge(const Collider& solid, bool left) {
    const auto* box = dynamic_cast<const BoxCollider*>(&solid);
    if (!box) return {};
    const Object& object = solid.object();
    const Vec2 up = object.toWorld({0, box->boxSize().y / 2}) - object.toWorld(Vec2());
    return left == (cross(object.right(), up) > 0) ? up : -up;
}

// What lies loose gives way.
RayHit firmGround(Vec2 from, Vec2 way, float reach) {
    return the<Physics>().ray(from, way, reach,
                              {.useMask = true, .mask = the<Layers>().mask("map"), .loose = false});
}

// Degrees by which it may turn in a step: half of the way to the floor, as his hand moves too. Where it lies there already, or something is
// across its way, only as far as it may press.
float untilFloor(const Collider& solid, Vec2 fist, float turn, float press) {
    const Vec2 end = sinkingEnd(solid, turn > 0);
    const float reach = distance(fist, end);
    const Vec2 next = (end - fist).rotated(turn + std::copysign(margin, turn));
    const Vec2 above(end.x, std::max(fist.y, end.y));
    const RayHit floor = firmGround(above, {0, -1}, 2 * reach);
    const auto bars = [&](Vec2 from) { return bool(firmGround(from, next, reach)); };
    const bool isBarred = bars(fist) || bars(fist + leadingEdge(solid, turn > 0));
    const float room = isBarred ? 0 : floor ? end.y - floor.point.y : reach;
    return std::max(room / 2, press) / reach * radiansToDegrees;
}

// A long one that hits the floor at full speed flings him up. So an end that sinks slows down before it, and only presses gently.
void turnBy(Body& weapon, float degrees, float most, float press) {
    const float turn = std::clamp(degrees, -most, most);
    if (std::abs(turn) < still) return weapon.turnBy(turn);
    for (const Collider* solid : weapon.object().allBelow<Collider>())
        if (solid->body() == &weapon && !solid->isTrigger())
            most = std::min(most, untilFloor(*solid, weapon.position(), turn, press));
    weapon.turnBy(std::clamp(turn, -most, most));
}

}  // namespace

void Wrist::take(Joint* joint, const PlayerRoot& bearer) {
    if (_givesWay) setFree(false);
    _hinge = dynamic_cast<HingeJoint*>(joint);
    _bearer = &bearer;
    if (_points) setPointing(true);
}

void Wrist::setPointing(bool points) {
    _points = points;
    setFree(points);
}

void Wrist::setFree(bool free) {
    _givesWay = false;
    if (_hinge) _hinge->setUseLimits(!free);
}

// To the other side it turns over his head: from the floor it would fling him up.
void Wrist::pointTo(Vec2 aim) {
    if (!_points || aim == Vec2() || !_hinge || !_hinge->isEnabled()) return;
    Body& weapon = *_hinge->body();
    const Vec2 now = _hinge->object().right();
    float turn = wrappedDegrees(aim.degrees() - weapon.rotation());
    const bool passesFloor = now.x * aim.x < 0 && now.rotated(turn / 2).y < 0 && std::abs(turn) > shortWay;
    if (passesFloor) turn += turn < 0 ? 360 : -360;
    const bool isDown = aim.normalized().y < floorwards;
    const bool takesOff = the<Clock>().steps() < _bearer->playerDirection->lastJump() + whileHeJumps;
    const bool mayPress = std::abs(turn) > still && !isDown && standsOn(*_bearer->corpsDeAutreStick);
    turnBy(weapon, turn, takesOff ? quickestSwing : quickestAim, mayPress ? floorPress : gentlePress);
}

void Wrist::pointAtOnce(Vec2 aim) {
    if (!_points || !_hinge || _hinge->body()->constraints() & Freeze::rotation) return;
    _hinge->object().pointRight(aim);
    _hinge->body()->turnBy(0);  // in place of the turn that this step has begun, which would go on from there
}

// Who turns round has his weapon behind him. There it would stay for as long as he walks, since it is too long to get past the floor below
// his arm. So his wrist gives way until it is ahead, and he swings it over his head.
void Wrist::bringAhead(Vec2 way) {
    if (_points || !_hinge || !_hinge->isEnabled()) return;
    const bool isFree = !_hinge->usesLimits() && !_givesWay;  // by a skill
    if (isFree) return;
    const bool trails = this->trails(way.x);
    if (trails != _givesWay) setFree(trails);
    _givesWay = trails;
    if (!trails) return;
    Body& weapon = *_hinge->body();
    const bool pointsBack = _hinge->object().right().x * way.x < 0;
    const float wanted = pointsBack ? 90 : way.x > 0 ? 0 : 180;
    turnBy(weapon, wrappedDegrees(wanted - weapon.rotation()), quickestSwing, gentlePress);
}

bool Wrist::trails(float way) const {
    const Object& weapon = _hinge->object();
    return (weapon.position().x - _bearer->tranBodyUpper->position().x) * way < 0 ||
           weapon.right().x * way < 0;
}

}  // namespace Game

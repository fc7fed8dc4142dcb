#include "match/weapons/Wrist.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"

#include <algorithm>

namespace Game {

namespace {

constexpr float quickestAim = 40, quickestSwing = 12;  // degrees a step
constexpr int whileHeJumps = 4;  // steps; swung up quickly meanwhile, a heavy one would lift him, too
constexpr float shortWay = 45;   // degrees past straight down, for who aims there
constexpr float still = 0.3f;    // degrees a step: it has arrived
constexpr float press = 4;       // degrees a step, against what is in its way

// What lies loose gives way to who aims. Who only swings it round would lever himself off what hangs there.
float roomFor(const Body& weapon, float turn, bool swings) {
    const ContactFilter scenery{
        .useMask = true, .mask = the<Layers>().mask("map"), .triggers = false, .loose = swings};
    return the<Physics>().turnUntilTouch(weapon, turn, scenery);
}

// A long one that hits the floor at full speed flings him up. So it goes half of its way there in each step,
// and then only presses.
void turnBy(Body& weapon, float degrees, float most, bool swings) {
    const float turn = std::clamp(degrees, -most, most);
    if (std::abs(turn) < still) return weapon.turnBy(turn);
    const float room = roomFor(weapon, turn, swings);
    const float slowly = room == turn ? most : std::max(std::abs(room) / 2, press);
    weapon.turnBy(std::clamp(turn, -slowly, slowly));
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

// To the other side it turns over his head: from the floor it would fling him up. Who aims straight down has
// kept his side, however his thumb trembles.
void Wrist::pointTo(Vec2 aim, bool left) {
    if (!_points || aim == Vec2() || !_hinge || !_hinge->isEnabled()) return;
    Body& weapon = *_hinge->body();
    const Vec2 now = _hinge->object().right();
    float turn = wrappedDegrees(aim.degrees() - weapon.rotation());
    const bool isOnOtherSide = left ? now.x > 0 : now.x < 0;
    const bool passesFloor = isOnOtherSide && now.rotated(turn / 2).y < 0 && std::abs(turn) > shortWay;
    if (passesFloor) turn += turn < 0 ? 360 : -360;
    const bool takesOff = the<Clock>().steps() < _bearer->playerDirection->lastJump() + whileHeJumps;
    turnBy(weapon, turn, takesOff ? quickestSwing : quickestAim, false);
}

void Wrist::pointAtOnce(Vec2 aim) {
    if (!_points || !_hinge || _hinge->body()->constraints() & Freeze::rotation) return;
    _hinge->object().pointRight(aim);
    _hinge->body()->turnBy(0);  // in place of the turn that this step has begun, which would go on from there
}

// Who turns round has his weapon behind him. There it would stay for as long as he walks, since it is too
// long to get past the floor below his arm. So his wrist gives way until it is ahead, and he swings it over
// his head.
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
    const float turn = wrappedDegrees(wanted - weapon.rotation());
    // He draws it along until there is room above him.
    if (pointsBack && roomFor(weapon, turn, true) != turn) return;
    turnBy(weapon, turn, quickestSwing, true);
}

bool Wrist::trails(float way) const {
    const Object& weapon = _hinge->object();
    return (weapon.position().x - _bearer->tranBodyUpper->position().x) * way < 0 ||
           weapon.right().x * way < 0;
}

}  // namespace Game

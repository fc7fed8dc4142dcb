#include "match/weapons/Wrist.h"

#include <algorithm>

namespace Game {

namespace {
constexpr float quickestAim = 40, quickestSwing = 12;  // degrees a step
constexpr float shortWay = 45;                         // degrees past straight down, for who aims there
}  // namespace

void Wrist::take(Joint* joint, Object& chest) {
    if (_givesWay) setFree(false);
    _hinge = dynamic_cast<HingeJoint*>(joint);
    _chest = &chest;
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
    const float most = atMost(quickestAim);
    weapon.turnBy(std::clamp(turn, -most, most));
}

void Wrist::pointAtOnce(Vec2 aim) {
    if (!_points || !_hinge || _hinge->body()->constraints() & Freeze::rotation) return;
    _hinge->object().pointRight(aim);
    _hinge->body()->setAngularVelocity(0);
    _hinge->body()->turnBy(0);  // or it would go on to where it was turning, all at once, and throw him up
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
    const bool pointsBack = _hinge->object().right().x * way.x < 0;
    _hinge->body()->turnTowards(pointsBack ? 90 : way.x > 0 ? 0 : 180, atMost(quickestSwing));
}

bool Wrist::trails(float way) const {
    const Object& weapon = _hinge->object();
    return (weapon.position().x - _chest->position().x) * way < 0 || weapon.right().x * way < 0;
}

}  // namespace Game

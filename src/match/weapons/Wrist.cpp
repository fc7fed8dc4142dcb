#include "match/weapons/Wrist.h"

namespace Game {

namespace {
constexpr float quickestAim = 40, quickestSwing = 12;  // degrees a step
}  // namespace

void Wrist::take(Joint* joint, Object& chest) {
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

void Wrist::pointTo(Vec2 aim) {
    if (!_points || aim == Vec2() || !_hinge || !_hinge->isEnabled()) return;
    _hinge->body()->turnTowards(aim.degrees(), quickestAim);
}

void Wrist::pointAtOnce(Vec2 aim) {
    if (!_points || !_hinge || _hinge->body()->constraints() & Freeze::rotation) return;
    _hinge->object().pointRight(aim);
    _hinge->body()->setAngularVelocity(0);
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
    _hinge->body()->turnTowards(pointsBack ? 90 : way.x > 0 ? 0 : 180, quickestSwing);
}

bool Wrist::trails(float way) const {
    const Object& weapon = _hinge->object();
    return (weapon.position().x - _chest->position().x) * way < 0 || weapon.right().x * way < 0;
}

}  // namespace Game

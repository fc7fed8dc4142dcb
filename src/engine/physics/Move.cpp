#include "engine/physics/Move.h"

#include "engine/physics/Body.h"

#include <algorithm>
#include <box2d/b2_body.h>

namespace engine {

namespace {
constexpr float farthestSweep = 1;        // units a step; what code moves farther has jumped
constexpr float widestSweep = b2_pi / 2;  // the same for turns
constexpr float blockedSpeed = 100;       // up to which a move that is held back may catch up
}  // namespace

void Move::sweepFrom(b2Vec2 position, float angle) {
    if (std::exchange(_sweeping, true)) return;
    _from = position;
    _fromAngle = angle;
}

void Move::startSweep(b2Body& body) {
    const b2Vec2 here = body.GetPosition();
    const float angle = body.GetAngle();
    if ((here - _from).Length() > farthestSweep || std::fabs(angle - _fromAngle) > widestSweep) return;
    to(here);
    turnTo(angle);
    body.SetTransform(_from, _fromAngle);
}

b2Vec2 Move::wayToGo(const b2Body& body) const {
    return _moving ? _target - body.GetPosition() : b2Vec2(0, 0);
}

void Move::wasShifted(bool done, b2Vec2 by) {
    if (done) _moving = false;
    else _target += by;
}

void Move::start(b2Body& body, int frozen) {
    if (std::exchange(_sweeping, false)) startSweep(body);
    if (body.GetType() != b2_dynamicBody) {
        body.SetType(b2_kinematicBody);  // a fixed one carries nothing along
        _frozen = Freeze::none;
        _velocityBefore = body.GetLinearVelocity();
        _spinBefore = body.GetAngularVelocity();
        return;
    }
    _frozen = frozen;
    if ((frozen & Freeze::position) == Freeze::position) _moving = false;
    if (frozen & Freeze::rotation) _turning = false;
    if (_moving) body.SetGravityScale(0), body.SetLinearDamping(0);
    if (_turning) body.SetAngularDamping(0);
}

// The velocity is renewed in every substep, so that the body arrives whatever pulls at it.
void Move::steer(b2Body& body, float timeLeft) {
    if (_turning) body.SetAngularVelocity((_angle - body.GetAngle()) / timeLeft);
    if (!_moving) return;
    // The library moves the centre of mass, and the place of the body turns about that meanwhile.
    const b2Rot then(body.GetAngle() + body.GetAngularVelocity() * timeLeft);
    b2Vec2 velocity = 1 / timeLeft * (_target + b2Mul(then, body.GetLocalCenter()) - body.GetWorldCenter());
    if (_frozen & Freeze::x) velocity.x = 0;
    if (_frozen & Freeze::y) velocity.y = 0;
    // What walls stop would tear harder and harder at its joints.
    const float fastest = std::max(_fastest, blockedSpeed);
    if (_fastest == 0) _fastest = velocity.Length();
    else if (velocity.Length() > fastest) velocity *= fastest / velocity.Length();
    body.SetLinearVelocity(velocity);
}

// A dynamic body keeps the speed of the move; all others stop at their place, and go on as before.
void Move::end(b2Body& body) {
    if (body.GetType() != b2_dynamicBody) {
        _velocity = body.GetLinearVelocity();
        if (_moving || _turning)
            body.SetTransform(_moving ? _target : body.GetPosition(), _turning ? _angle : body.GetAngle());
        body.SetLinearVelocity(_velocityBefore);
        body.SetAngularVelocity(_spinBefore);
    }
    _moving = _turning = false;
    _fastest = 0;
}

}  // namespace engine

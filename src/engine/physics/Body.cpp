#include "engine/physics/Body.h"

#include "engine/physics/Convert.h"
#include "engine/physics/JointedGroup.h"
#include "engine/physics/Presence.h"
#include "engine/physics/Simulation.h"

#include <algorithm>
#include <box2d/b2_body.h>

namespace engine {

namespace {
const Registered<Body> registered("Body");
}

void Body::describe(Fields& f) {
    f("type", _type)("mass", _mass)("drag", _drag)("angularDrag", _angularDrag);
    f("gravityScale", _gravityScale);
    f("constraints", _constraints)("simulated", _simulated)("fast", _fast)("swept", _swept);
    f("velocity", _velocity)("restRotation", _restRotation);
}

// ---- life

void Body::created() {
    if (_restRotation == asFirstShown) _restRotation = object().degrees();
    _presence = Presence::of(object());
    drag();
    _presence->setBody(this);
}

void Body::enabled() {
    _presence->refresh();
}

void Body::disabled() {
    _presence->refresh();
    _velocity = {};  // shown again, it starts at rest
    _spin = 0;
}

void Body::destroyed() {
    _presence->setBody(nullptr);
    _presence.reset();
}

b2Body* Body::raw() const {
    return _presence ? _presence->raw : nullptr;
}

b2Body* Body::ready() const {
    return _presence ? _presence->ready() : nullptr;
}

b2Body* Body::pushed() const {
    return _streamed ? nullptr : ready();
}

// ---- place and speed

Vec2 Body::position() const {
    const b2Body* b = ready();
    return b ? vec(b->GetPosition()) : object().position2();
}

float Body::rotation() const {
    const b2Body* b = ready();
    return b ? b->GetAngle() * radiansToDegrees : object().degrees();
}

Vec2 Body::velocity() const {
    const b2Body* b = ready();
    return b ? vec(b->GetLinearVelocity()) : _velocity;
}

// To the library a fixed body that code has moved is one that flies wherever it is thrown.
void Body::setVelocity(Vec2 v) {
    if (b2Body* b = pushed(); b && _type != BodyType::fixed) b->SetLinearVelocity(engine::raw(v));
    else if (!raw()) _velocity = v;
}

float Body::angularVelocity() const {
    const b2Body* b = ready();
    return b ? b->GetAngularVelocity() * radiansToDegrees : _spin;
}

void Body::setAngularVelocity(float v) {
    if (b2Body* b = pushed(); b && _type != BodyType::fixed) b->SetAngularVelocity(v * degreesToRadians);
    else if (!raw()) _spin = v;
}

void Body::moveTo(Vec2 world) {
    if (!pushed()) return;
    if (_type == BodyType::fixed) object().setPosition(world);
    else _presence->willMove().to(engine::raw(world));
}

void Body::turnTowards(float degrees, float most) {
    turnBy(std::clamp(wrappedDegrees(degrees - rotation()), -most, most));
}

void Body::turnTo(float degrees) {
    if (!pushed()) return;
    if (_type == BodyType::fixed) object().setDegrees(degrees);
    else _presence->willMove().turnTo(degrees * degreesToRadians);
}

void Body::teleport(Vec2 world, float degrees) {
    if (!ready()) {
        object().setPosition(world);
        object().setDegrees(degrees);
        return;
    }
    Simulation& simulation = _presence->simulation;
    simulation.settle();
    _presence->loseContacts();
    _presence->put(engine::raw(world), degrees * degreesToRadians);
    simulation.lead();
}

void Body::teleportGroup(Vec2 by) {
    if (!ready()) return object().move(by);
    _presence->simulation.settleJoints();
    JointedGroup group(*_presence);
    for (Presence* p : group.members()) {
        p->loseContacts();
        p->move.wasShifted(false, engine::raw(by));  // where it was asked to go lies elsewhere too
    }
    group.shift(engine::raw(by));
}

std::vector<Body*> Body::group() const {
    std::vector<Body*> bodies;
    if (!ready()) return bodies;
    const JointedGroup group(*_presence);
    for (const Presence* p : group.members())
        if (p->body) bodies.push_back(p->body);
    return bodies;
}

// ---- forces

void Body::addForce(Vec2 force) {
    if (b2Body* b = pushed()) b->ApplyForceToCenter(engine::raw(force), true);
}

void Body::addForceAt(Vec2 force, Vec2 world) {
    if (b2Body* b = pushed()) b->ApplyForce(engine::raw(force), engine::raw(world), true);
}

void Body::addOwnForce(Vec2 force) {
    if (b2Body* b = pushed()) b->ApplyForceToCenter(b->GetWorldVector(engine::raw(force)), true);
}

void Body::addTorque(float torque) {
    if (b2Body* b = pushed()) b->ApplyTorque(torque, true);
}

void Body::addImpulse(Vec2 impulse) {
    if (b2Body* b = pushed()) b->ApplyLinearImpulseToCenter(engine::raw(impulse), true);
}

void Body::addAngularImpulse(float impulse) {
    if (b2Body* b = pushed()) b->ApplyAngularImpulse(impulse, true);
}

// ---- settings

void Body::setType(BodyType type) {
    if (type == _type) return;
    _type = type;
    if (_presence) _presence->restart(type != BodyType::dynamic);  // what is held, stands still
}

void Body::setStreamed(bool streamed) {
    if (streamed == _streamed) return;
    _streamed = streamed;
    if (_presence) _presence->restart(true);
}

void Body::setConstraints(int constraints) {
    if (constraints == _constraints) return;
    _constraints = constraints;
    if (_presence) _presence->pinLater();
}

void Body::setSimulated(bool simulated) {
    if (simulated == _simulated) return;
    _simulated = simulated;
    if (_presence) _presence->refresh();
}

float Body::mass() const {
    const b2Body* b = _mass > 0 ? nullptr : ready();
    return b ? b->GetMass() : _mass;
}

void Body::setMass(float mass) {
    if (mass == _mass) return;
    _mass = mass;
    if (_presence) _presence->weighLater();
}

void Body::setDrag(float drag) {
    if (drag == _drag) return;
    _drag = drag;
    this->drag();
}

void Body::setAngularDrag(float drag) {
    if (drag == _angularDrag) return;
    _angularDrag = drag;
    this->drag();
}

void Body::drag() {
    if (!_presence) return;
    _presence->damping = Simulation::dampingOf(_drag);
    _presence->angularDamping = Simulation::dampingOf(_angularDrag);
    if (b2Body* b = raw())
        b->SetLinearDamping(_presence->damping), b->SetAngularDamping(_presence->angularDamping);
}

void Body::setGravityScale(float scale) {
    if (scale == _gravityScale) return;
    _gravityScale = scale;
    if (b2Body* b = raw()) b->SetGravityScale(scale);
}

}  // namespace engine

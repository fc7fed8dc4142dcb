#include "engine/physics/Presence.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/ColliderState.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Simulation.h"

#include <algorithm>
#include <box2d/b2_body.h>
#include <box2d/b2_joint.h>

namespace engine {

namespace {

constexpr float rounding = 3e-5f;  // errors of the objects above
constexpr float farthest = 1e5f;

b2BodyType rawType(const Body* body) {
    if (!body) return b2_staticBody;
    if (body->isStreamed() || body->type() == BodyType::kinematic) return b2_kinematicBody;
    return body->type() == BodyType::dynamic ? b2_dynamicBody : b2_staticBody;
}

template <class Visit> void eachJoint(const b2Body& body, Visit visit) {
    for (const b2JointEdge* e = body.GetJointList(); e;) {
        auto* joint = reinterpret_cast<Joint*>(e->joint->GetUserData().pointer);
        e = e->next;
        if (joint) visit(*joint);  // what holds frozen axes is none of ours
    }
}

}  // namespace

std::shared_ptr<Presence> Presence::of(Object& object) {
    if (Presence* known = at(object)) return known->shared_from_this();
    return std::make_shared<Presence>(the<Physics>().simulation(), object);
}

Presence::Presence(Simulation& simulation, Object& object) : simulation(simulation), object(object) {
    object.setPlaceListener(this);
    unsettle();
}

Presence::~Presence() {
    if (raw) stop();
    simulation.forget(*this);
    object.setPlaceListener(nullptr);
}

bool Presence::isDynamic() const {
    return raw && raw->GetType() == b2_dynamicBody;
}

// ---- following what game code does

void Presence::placeChanged() {
    if (!simulation.leading) unsettle();
    else if (simulation.leading != this) simulation.disturbed.push_back(this);
}

void Presence::unsettle() {
    if (_unsettled) return;
    _unsettled = true;
    simulation.unsettled.push_back(this);
}

void Presence::settle() {
    if (!_unsettled) return;
    _unsettled = false;
    (void)object.affine();  // so that it hears of the next change
    findCarriers();
    refresh();
    if (raw) followObject();
    for (Collider* c : colliders) {
        if (c->state().carrier != this) c->state().carrier->settle();
        c->fit();
    }
    if (raw) settleWeight();
}

void Presence::settleWeight() {
    const int frozen = body ? body->constraints() : Freeze::none;
    if (_unpinned && raw->IsFixedRotation() != bool(frozen & Freeze::rotation)) {
        raw->SetFixedRotation(frozen & Freeze::rotation);
        _unweighed = true;
    }
    if (std::exchange(_unweighed, false) && isDynamic()) _unpinned |= engine::weigh(*raw, body->_mass);
    if (std::exchange(_unpinned, false)) _pin.set(*raw, *simulation.ground, frozen);
}

b2Body* Presence::ready() {
    settle();
    return raw;
}

// The angle of the library's body that stands for the object's rotation, without full turns against `near`. A
// mirrored object can be read in two ways, half a turn apart.
float Presence::angleOfObject(float near) const {
    const Rotation r = object.rotation();
    if (r.x == 0 && r.y == 0) return near + std::remainder(2 * std::atan2(r.z, r.w) - near, 2 * b2_pi);
    const Vec3 x = r * Vec3(1, 0, 0), y = r * Vec3(0, 1, 0);
    if (x.x * y.y - x.y * y.x >= 0)
        return near + std::remainder(std::atan2(x.y - y.x, x.x + y.y) - near, 2 * b2_pi);
    return near + std::remainder(std::atan2(-x.y - y.x, y.y - x.x) - near, b2_pi);
}

void Presence::remember(float angle) {
    _place = object.position();
    _rotation = object.rotation();
    _upright = Rotation::aboutZ(-angle * radiansToDegrees) * _rotation;
    const Affine& placed = object.affine();
    const b2Rot turn(angle);
    frame = {vec(b2MulT(turn, engine::raw(placed.right))), vec(b2MulT(turn, engine::raw(placed.up))), {}};
}

void Presence::followObject() {
    const b2Vec2 from = raw->GetPosition();
    const float fromAngle = raw->GetAngle();
    const bool moved = object.position() != _place || object.rotation() != _rotation;
    const float angle = moved ? angleOfObject(fromAngle) : fromAngle;
    const Affine before = frame;
    remember(angle);
    if (distance(frame.right, before.right) > rounding || distance(frame.up, before.up) > rounding) {
        eachJoint(*raw, [](Joint& joint) { joint.fitAnchors(); });
        _unweighed = true;
    }
    if (!moved) return;
    raw->SetTransform(engine::raw(Vec2(_place)), angle);
    if (isDynamic()) return jumped();
    simulation.scan.add(*this);
    _led = raw->GetPosition();
    _ledAngle = angle;
    if (_startedAt != simulation.steps) willMove().sweepFrom(from, fromAngle);
}

Move& Presence::willMove() {
    if (!std::exchange(_willMove, true)) simulation.moving.push_back(this);
    return move;
}

void Presence::endMove() {
    _willMove = false;
    _movedAt = simulation.steps + 1;
    move.end(*raw);
    if (!isDynamic()) return;
    raw->SetGravityScale(body->gravityScale());
    raw->SetLinearDamping(damping);
    raw->SetAngularDamping(angularDamping);
}

b2Vec2 Presence::speed() const {
    return _movedAt == simulation.steps ? move.velocity() : raw->GetLinearVelocity();
}

// ---- leading the object

bool Presence::leadIfMoved() {
    if (raw->GetPosition() == _led && raw->GetAngle() == _ledAngle) return true;
    if (!isDynamic()) simulation.scan.add(*this);
    return lead();
}

void Presence::wasDisturbed() {
    if (isDynamic()) lead();
    else if (raw) unsettle();  // it was moved by code, so to speak
    else (void)object.affine();
}

bool Presence::lead() {
    if (!raw->GetPosition().IsValid() || !std::isfinite(raw->GetAngle())) return false;
    _led = raw->GetPosition();
    _ledAngle = raw->GetAngle();
    simulation.leading = this;
    object.setPosition(Vec3(vec(_led), _place.z));
    object.setRotation(Rotation::aboutZ(_ledAngle * radiansToDegrees) * _upright);
    simulation.leading = nullptr;
    _place = object.position();  // asked for now, so that it hears of the next change
    _rotation = object.rotation();
    return true;
}

void Presence::loseContacts() {
    for (Collider* c : carried) simulation.contacts.cut(*c);
    raw->SetEnabled(false);
    raw->SetEnabled(true);
}

void Presence::put(b2Vec2 position, float angle) {
    raw->SetTransform(position, angle);
    jumped();
    unsettle();
    if (body && body->type() == BodyType::fixed) leadIfMoved();
}

void Presence::jumped() {
    _unpinned = true;
    eachJoint(*raw, [](Joint& joint) { joint.unwind(); });
}

// ---- taking part

void Presence::setBody(Body* now) {
    if (raw) stop();
    body = now;
    const std::vector<Collider*> before = carried;  // some may be elsewhere by now
    for (const Collider* c : before) c->state().presence->findCarriers();
    const auto ask = [](const Object& o, const auto& again) -> void {
        if (Presence* p = at(o)) p->findCarriers();
        for (const Object* c : o.children()) again(*c, again);
    };
    if (body) ask(object, ask);
    refresh();
}

void Presence::refresh() {
    const bool wanted = (body ? body->counts() && body->simulated() : !carried.empty()) && isSomewhere();
    if (wanted && !raw) start();
    if (wanted || !raw) return;
    stop();
    if (!body || !body->counts()) _ledAngle = 0;  // shown again, it has forgotten its full turns
}

// Below an object without extent, numbers grow beyond all bounds, and the library can't stand those.
bool Presence::isSomewhere() const {
    const Affine& placed = object.affine();
    return std::fabs(placed.origin.x) < farthest && std::fabs(placed.origin.y) < farthest &&
           placed.right.length() < farthest && placed.up.length() < farthest;
}

void Presence::restart(bool atRest) {
    if (raw) stop();
    if (atRest && body) body->_velocity = {}, body->_spin = 0;
    refresh();
}

void Presence::start() {
    const float angle = angleOfObject(_ledAngle);
    b2BodyDef def;
    def.type = rawType(body);
    def.position = engine::raw(object.position2());
    def.angle = angle;
    def.allowSleep = false;
    def.userData.pointer = reinterpret_cast<uintptr_t>(this);
    if (body) {
        if (def.type != b2_staticBody) {  // a speed of its own would pull at its joints
            def.linearVelocity = engine::raw(body->_velocity);
            def.angularVelocity = body->_spin * degreesToRadians;
        }
        def.gravityScale = body->gravityScale();
        def.linearDamping = damping;
        def.angularDamping = angularDamping;
        def.bullet = body->_fast;
    }
    raw = simulation.world.CreateBody(&def);
    _led = def.position;
    _ledAngle = angle;
    _startedAt = simulation.steps;
    remember(angle);
    if (body && body->type() != BodyType::fixed) simulation.bodies.push_back(this);
    for (Collider* c : carried) c->build();
    _unweighed = _unpinned = true;
    unsettle();
    passed = raw->GetTransform();
    if (body && body->_swept) simulation.swept.push_back(this);
}

void Presence::stop() {
    if (body) {
        body->_velocity = vec(raw->GetLinearVelocity());
        body->_spin = raw->GetAngularVelocity() * radiansToDegrees;
    }
    for (Collider* c : carried) c->clear();
    eachJoint(*raw, [](Joint& joint) { joint.letGo(); });
    _pin.forget();
    simulation.world.DestroyBody(raw);
    raw = nullptr;
    move = {};
    _willMove = false;
    std::erase(simulation.bodies, this);
    std::erase(simulation.moving, this);
    std::erase(simulation.swept, this);
}

// ---- colliders

Presence& Presence::findCarrier() const {
    for (const Object* o = &object; o; o = o->parent())
        if (Presence* p = at(*o); p && p->body) return *p;
    return const_cast<Presence&>(*this);
}

void Presence::findCarriers() {
    for (Collider* c : colliders) {
        Presence& carrier = findCarrier();
        if (&carrier == c->state().carrier) continue;
        c->state().carrier->detach(*c);
        carrier.attach(*c);
    }
}

void Presence::add(Collider& c) {
    findCarrier().attach(c);
    colliders.push_back(&c);
    unsettle();
}

void Presence::remove(Collider& c) {
    c.state().carrier->detach(c);
    std::erase(colliders, &c);
}

void Presence::attach(Collider& c) {
    carried.push_back(&c);
    c.state().carrier = this;
    c.state().bearer = &object;
    if (ready()) c.build();
    else refresh();
}

void Presence::detach(Collider& c) {
    c.clear();
    std::erase(carried, &c);
    c.state().carrier = nullptr;
    if (!body) refresh();
}

}  // namespace engine

#include "engine/physics/Presence.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/ColliderState.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Simulation.h"
#include "engine/physics/Sweep.h"

#include <algorithm>
#include <box2d/b2_body.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_revolute_joint.h>
#include <box2d/b2_wheel_joint.h>

namespace engine {

namespace {

constexpr float rounding = 3e-5f;  // errors of the objects above
constexpr float farthest = 1e5f;
constexpr float farthestSweep = 1;        // units a step; what code moves farther has jumped
constexpr float widestSweep = b2_pi / 2;  // the same for turns
constexpr float blockedSpeed = 100;       // up to which a move that is held back may catch up
constexpr float radiusWithoutShape = 0.05f;

b2BodyType rawType(const Body* body) {
    if (!body || body->type() == BodyType::fixed) return b2_staticBody;
    return body->type() == BodyType::dynamic ? b2_dynamicBody : b2_kinematicBody;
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
    if (raw && std::exchange(_unweighed, false)) weigh();
    if (raw && std::exchange(_unpinned, false)) pin();
}

b2Body* Presence::ready() {
    settle();
    return raw;
}

// The angle of the library's body that stands for the object's rotation, without full turns against `near`. A mirrored object can be
// read in two ways, half a turn apart.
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
        for (const b2JointEdge* e = raw->GetJointList(); e; e = e->next)
            if (auto* joint = reinterpret_cast<Joint*>(e->joint->GetUserData().pointer)) joint->fitAnchors();
        _unweighed = true;
    }
    if (!moved) return;
    raw->SetTransform(engine::raw(Vec2(_place)), angle);
    if (isDynamic()) return jumped();
    simulation.scan.add(*this);
    _led = raw->GetPosition();
    _ledAngle = angle;
    if (_sweeping || _startedAt == simulation.steps) return;
    _sweeping = true;
    _sweepFrom = from;
    _sweepFromAngle = fromAngle;
    willMove();
}

// ---- moves

void Presence::willMove() {
    if (!std::exchange(_willMove, true)) simulation.moving.push_back(this);
}

void Presence::moveTo(b2Vec2 position) {
    _moving = true;
    _target = position;
    willMove();
}

void Presence::turnTo(float angle) {
    _turning = true;
    _targetAngle = angle;
    willMove();
}

void Presence::startSweep() {
    const b2Vec2 to = raw->GetPosition();
    const float angle = raw->GetAngle();
    if ((to - _sweepFrom).Length() > farthestSweep || std::fabs(angle - _sweepFromAngle) > widestSweep)
        return;
    moveTo(to);
    turnTo(angle);
    raw->SetTransform(_sweepFrom, _sweepFromAngle);
}

b2Vec2 Presence::wayToGo() const {
    return _moving && isDynamic() ? _target - raw->GetPosition() : b2Vec2(0, 0);
}

void Presence::wasShifted(bool done, b2Vec2 moved) {
    if (done) _moving = false;
    else _target += moved;
}

void Presence::startMove() {
    if (std::exchange(_sweeping, false)) startSweep();
    if (!isDynamic()) {
        if (raw->GetType() == b2_staticBody)
            raw->SetType(b2_kinematicBody);  // a fixed one carries nothing along
        _velocityBefore = raw->GetLinearVelocity();
        _spinBefore = raw->GetAngularVelocity();
        return;
    }
    const int frozen = body->constraints();
    if ((frozen & Freeze::position) == Freeze::position) _moving = false;
    if (frozen & Freeze::rotation) _turning = false;
    if (_moving) raw->SetGravityScale(0), raw->SetLinearDamping(0);
    if (_turning) raw->SetAngularDamping(0);
}

// The velocity is renewed in every substep, so that the body arrives whatever pulls at it.
void Presence::steer(float timeLeft) {
    if (_turning) raw->SetAngularVelocity((_targetAngle - raw->GetAngle()) / timeLeft);
    if (!_moving) return;
    // The library moves the centre of mass, and the place of the body turns about that meanwhile.
    const b2Rot then(raw->GetAngle() + raw->GetAngularVelocity() * timeLeft);
    const b2Vec2 center = _target + b2Mul(then, raw->GetLocalCenter());
    b2Vec2 velocity = 1 / timeLeft * (center - raw->GetWorldCenter());
    if (body && (body->constraints() & Freeze::x)) velocity.x = 0;
    if (body && (body->constraints() & Freeze::y)) velocity.y = 0;
    // What walls stop would tear harder and harder at its joints.
    const float fastest = std::max(_fastest, blockedSpeed);
    if (_fastest == 0) _fastest = velocity.Length();
    else if (velocity.Length() > fastest) velocity *= fastest / velocity.Length();
    raw->SetLinearVelocity(velocity);
}

void Presence::endMove() {
    if (isDynamic()) {
        raw->SetGravityScale(body->gravityScale());
        raw->SetLinearDamping(damping);
        raw->SetAngularDamping(angularDamping);
    } else {
        _movedAt = simulation.steps;
        _moveSpeed = raw->GetLinearVelocity();
        if (_moving || _turning)
            raw->SetTransform(_moving ? _target : raw->GetPosition(),
                              _turning ? _targetAngle : raw->GetAngle());
        raw->SetLinearVelocity(_velocityBefore);
        raw->SetAngularVelocity(_spinBefore);
    }
    _willMove = _moving = _turning = false;
    _fastest = 0;
}

b2Vec2 Presence::speed() const {
    return _movedAt == simulation.steps ? _moveSpeed : raw->GetLinearVelocity();
}

void Presence::reportPassed() {
    const b2Transform from = std::exchange(_reported, raw->GetTransform());
    if ((from.p - _reported.p).LengthSquared() > rounding) engine::reportPassed(*this, from, _reported);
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
}

void Presence::jumped() {
    _unpinned = true;
    for (const b2JointEdge* e = raw->GetJointList(); e; e = e->next)
        if (auto* joint = reinterpret_cast<Joint*>(e->joint->GetUserData().pointer)) joint->unwind();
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

void Presence::restart() {
    if (raw) stop();
    refresh();
}

void Presence::restartAtRest() {
    stop();
    if (body) body->_velocity = {}, body->_spin = 0;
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
    // What was just made fixed would still pull at its joints with the speed it had.
    if (body && body->type() == BodyType::fixed) body->_velocity = {}, body->_spin = 0;
    if (body) {
        def.linearVelocity = engine::raw(body->_velocity);
        def.angularVelocity = body->_spin * degreesToRadians;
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
    _reported = raw->GetTransform();
    if (body && body->_swept) simulation.swept.push_back(this);
}

void Presence::stop() {
    if (body) {
        body->_velocity = vec(raw->GetLinearVelocity());
        body->_spin = raw->GetAngularVelocity() * radiansToDegrees;
    }
    for (Collider* c : carried) c->clear();
    for (const b2JointEdge* e = raw->GetJointList(); e;) {
        auto* joint = reinterpret_cast<Joint*>(e->joint->GetUserData().pointer);
        e = e->next;
        if (joint) joint->letGo();
    }
    _pin = nullptr;  // goes with the body
    simulation.world.DestroyBody(raw);
    raw = nullptr;
    _willMove = _moving = _turning = _sweeping = false;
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

// ---- mass and frozen axes

// The library forgets an explicit mass at many occasions, so the layer always gives all of it: the mass asked for, spread as
// the shapes tell. Triggers weigh only where there is nothing else.
void Presence::weigh() {
    if (!isDynamic()) return;
    const float wanted = body->_mass;
    b2MassData total{};
    for (const bool triggers : {false, true}) {
        for (b2Fixture* f = raw->GetFixtureList(); f; f = f->GetNext()) {
            const Collider& c = *reinterpret_cast<Collider*>(f->GetUserData().pointer);
            if (f->IsSensor() != triggers) continue;
            b2MassData part;
            f->GetShape()->ComputeMass(&part, c.weightPerArea());
            total.mass += part.mass;
            total.center += part.mass * part.center;
            total.I += part.I;
        }
        if (total.mass > 0) break;
    }
    if (total.mass > 0 && std::isfinite(total.I)) {
        total.center *= 1 / total.mass;
    } else {
        total = {1, {0, 0}, radiusWithoutShape * radiusWithoutShape / 2};
    }
    const float factor = wanted > 0 ? wanted / total.mass : 1;
    total.mass *= factor;
    total.I *= factor;
    const float around = total.mass * b2Dot(total.center, total.center);
    total.I =
        std::max(total.I, around * 1.000001f + 1e-9f);  // rounding must not leave a body without inertia
    const b2Vec2 before = raw->GetLocalCenter();
    raw->SetMassData(&total);
    if (!(before == raw->GetLocalCenter())) _unpinned = true;
}

// The library can only freeze rotation. Frozen places are held by a joint to the world, so that the body can still be hit and
// its own joints hold.
void Presence::pin() {
    if (_pin) simulation.world.DestroyJoint(_pin);
    _pin = nullptr;
    if (!isDynamic()) return;
    const int frozen = body->constraints();
    if (raw->IsFixedRotation() != bool(frozen & Freeze::rotation)) {
        raw->SetFixedRotation(frozen & Freeze::rotation);
        weigh();
    }
    if (!(frozen & Freeze::position)) return;
    b2Vec2 v = raw->GetLinearVelocity();
    if (frozen & Freeze::x) v.x = 0;
    if (frozen & Freeze::y) v.y = 0;
    raw->SetLinearVelocity(v);
    const auto make = [&](auto def) {
        def.bodyA = simulation.ground;
        def.bodyB = raw;
        def.localAnchorA = raw->GetWorldCenter();
        def.localAnchorB = raw->GetLocalCenter();
        def.collideConnected = true;
        _pin = simulation.world.CreateJoint(&def);
    };
    if ((frozen & Freeze::position) == Freeze::position) return make(b2RevoluteJointDef());
    b2WheelJointDef track;
    track.localAxisA = frozen & Freeze::x ? b2Vec2(0, 1) : b2Vec2(1, 0);
    make(track);
}

}  // namespace engine

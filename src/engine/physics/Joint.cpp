/*
 * Ties the engine's joints to Box2D's. rebuild only queues a joint; build later finds both ends,
 * brings distant bodies together where the joint type needs it, and creates the library's joint
 * through the virtual make. release undoes this and takes the joint off the simulation's lists.
 * Changed anchors are written into the standing joint, and unwind fits its reference angle to
 * whole turns. Hinge limits wait in the `closing` list and are moved bit by bit by closeLimits.
 */
#include "engine/physics/Joint.h"

#include "engine/physics/Convert.h"
#include "engine/physics/JointedGroup.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Presence.h"
#include "engine/physics/Simulation.h"

#include <algorithm>
#include <box2d/b2_body.h>
#include <box2d/b2_distance_joint.h>
#include <box2d/b2_motor_joint.h>
#include <box2d/b2_revolute_joint.h>
#include <box2d/b2_weld_joint.h>

namespace engine {

namespace {

const Registered<HingeJoint> hinge("HingeJoint");
const Registered<FixedJoint> fixed("FixedJoint");
const Registered<SpringJoint> spring("SpringJoint");
const Registered<DistanceJoint> distance_("DistanceJoint");
const Registered<RelativeJoint> relative("RelativeJoint");

constexpr float farApart = 1;  // units; over longer ways the solver takes several steps, and stops at walls
constexpr float closingSpeed = 5 * degreesToRadians;  // a substep

// The library fixes anchors and the reference angle for good, though its solver reads them in every step.
template <class J> struct Inside : J {
    // A derived class may name its base's protected members through itself, and the member pointer
    // then has the base's type. So it works on a plain J, and no Inside object is needed.
    static void setAnchors(J& joint, Vec2 own, Vec2 other) {
        joint.*(&Inside::m_localAnchorA) = raw(own);
        joint.*(&Inside::m_localAnchorB) = raw(other);
    }
    static void setReference(J& joint, float angle) { joint.*(&Inside::m_referenceAngle) = angle; }
};

template <class J> J& as(b2Joint* joint) {
    return *static_cast<J*>(joint);
}

}  // namespace

// ---- all joints

void Joint::describe(Fields& f) {
    f("connected", _connected)("breakForce", _breakForce);
}

void Joint::created() {
    // Remembered apart from the reference, so that a joint whose partner is gone holds nothing and
    // doesn't fall back to the world.
    _joinsTwo = _connected;
    if (_joinsTwo) connectedBodyChanged();
}

void Joint::enabled() {
    rebuild();
}

void Joint::disabled() {
    release();
}

Body* Joint::body() const {
    if (!_own) _own = object().get<Body>();
    return _own;
}

void Joint::setConnectedBody(Body* body) {
    // The second test matters when the partner is gone: passing null is then still a change, from
    // holding nothing to holding to the world.
    if (body == _connected.get() && _joinsTwo == bool(body)) return;
    _connected = body;
    _joinsTwo = body;
    connectedBodyChanged();
    rebuild();
}

void Joint::setBreakForce(float force) {
    _breakForce = force;
    if (!_raw) return;
    std::vector<Joint*>& breakable = the<Physics>().simulation().breakable;
    std::erase(breakable, this);
    if (force > 0) breakable.push_back(this);
}

Vec2 Joint::reactionForce() const {
    return _raw ? vec(_raw->GetReactionForce(1 / the<Physics>().simulation().lastPart)) : Vec2();
}

bool Joint::findEnds(Ends& ends) const {
    const Body* own = body();
    ends.own = own ? own->ready() : nullptr;
    ends.other = !_joinsTwo ? the<Physics>().simulation().ground : _connected ? _connected->ready() : nullptr;
    if (!ends.own || !ends.other || ends.own == ends.other) return false;
    ends.ownAnchor = own->_presence->frame * ownAnchor();
    ends.otherAnchor = _joinsTwo ? _connected->_presence->frame * otherAnchor() : _worldAnchor;
    // The world counts as 0. A partner at 30 degrees and an own body at 10 give 20, about 0.35
    // radians.
    ends.restAngle = ((_joinsTwo ? _connected->_restRotation : 0) - own->_restRotation) * degreesToRadians;
    return true;
}

bool Joint::build() {
    Ends ends;
    if (!findEnds(ends)) return false;
    // The world point is taken from where the body stands now, and kept, so that findEnds gives
    // the same point when anchors are fitted later.
    if (!_joinsTwo)
        ends.otherAnchor = _worldAnchor = vec(ends.own->GetWorldPoint(engine::raw(ends.ownAnchor)));
    else bringTogether(ends);
    _raw = make(ends);
    unwind();
    if (_breakForce > 0) the<Physics>().simulation().breakable.push_back(this);
    return true;
}

void Joint::bringTogether(const Ends& ends) {
    const b2Vec2 own = ends.own->GetWorldPoint(engine::raw(ends.ownAnchor));
    const b2Vec2 way = ends.other->GetWorldPoint(engine::raw(ends.otherAnchor)) - own;
    if (!holdsTogether() || way.Length() <= farApart) return;
    JointedGroup ownGroup(*_own->_presence), otherGroup(*_connected->_presence);
    if (ownGroup.contains(*_connected->_presence) || (ownGroup.isHeld() && otherGroup.isHeld())) return;
    // A held group stays. Otherwise the lighter one moves: with an own mass of 2 against 5 the own
    // group does, and so it does when both are equal.
    const bool ownMoves = otherGroup.isHeld() || (!ownGroup.isHeld() && ownGroup.mass() <= otherGroup.mass());
    if (ownMoves) ownGroup.shift(way);
    else otherGroup.shift(-way);
}

// The own body is A and the other is B, so joint angles count as other minus own. The definition
// keeps its full type, because the library casts it back to that.
template <class Definition> b2Joint* Joint::create(Definition definition, const Ends& ends) {
    definition.bodyA = ends.own;
    definition.bodyB = ends.other;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    return the<Physics>().raw().CreateJoint(&definition);
}

void Joint::fitAnchors() {
    connectedBodyChanged();
    Ends ends;
    if (_raw && findEnds(ends)) moveAnchors(ends);
}

void Joint::rebuild() {
    release();
    if (counts()) the<Physics>().simulation().waitingJoints.push_back(this);
}

// The lists hold plain pointers, so an entry left behind would outlive the joint. Calling it twice
// does no harm: the second time there is nothing to take out.
void Joint::release() {
    Simulation& simulation = the<Physics>().simulation();
    if (_raw) simulation.world.DestroyJoint(_raw);
    _raw = nullptr;
    std::erase(simulation.waitingJoints, this);
    std::erase(simulation.breakable, this);
    std::erase(simulation.closing, this);
}

// One of its bodies leaves the simulation, and takes the library's joint with it.
void Joint::letGo() {
    _raw = nullptr;
    rebuild();
}

Ref<Joint> Joint::breakNow() {
    release();
    endLife();  // who held it, holds nothing now
    destroy();
    return this;
}

// ---- two points

void AnchoredJoint::describe(Fields& f) {
    Joint::describe(f);
    f("anchor", _anchor)("connectedAnchor", _connectedAnchor)("automatic", _automatic);
}

void AnchoredJoint::connectedBodyChanged() {
    if (_automatic && _connected) _connectedAnchor = _connected->object().toOwn(object().toWorld(_anchor));
}

void AnchoredJoint::setAnchor(Vec2 anchor) {
    if (anchor == _anchor) return;
    _anchor = anchor;
    fitAnchors();
}

void AnchoredJoint::setConnectedAnchor(Vec2 anchor) {
    if (anchor == _connectedAnchor) return;
    _connectedAnchor = anchor;
    fitAnchors();
}

float AnchoredJoint::gap() const {
    return _raw ? (_raw->GetAnchorA() - _raw->GetAnchorB()).Length() : 0;
}

// ---- hinge

void HingeJoint::describe(Fields& f) {
    AnchoredJoint::describe(f);
    f("limits", _limits)("useLimits", _useLimits);
}

b2Joint* HingeJoint::make(const Ends& ends) {
    b2RevoluteJointDef def;
    def.localAnchorA = engine::raw(ends.ownAnchor);
    def.localAnchorB = engine::raw(ends.otherAnchor);
    def.referenceAngle = ends.restAngle;
    return create(def, ends);
}

void HingeJoint::moveAnchors(const Ends& ends) {
    Inside<b2RevoluteJoint>::setAnchors(as<b2RevoluteJoint>(_raw), ends.ownAnchor, ends.otherAnchor);
}

// Before the joint stands, the angle comes from the two bodies by the same sum, but wrapped,
// because no reference has been fitted to their turns yet. It is 0 when an end is missing.
float HingeJoint::angle() const {
    if (_raw) return as<b2RevoluteJoint>(_raw).GetJointAngle() * radiansToDegrees;
    Ends ends;
    if (!findEnds(ends)) return 0;
    const float now = ends.other->GetAngle() - ends.own->GetAngle() - ends.restAngle;
    return wrappedDegrees(now * radiansToDegrees);
}

void HingeJoint::setLimits(AngleLimits limits) {
    if (limits.min > limits.max) std::swap(limits.min, limits.max);
    if (limits == _limits && _useLimits) return;
    _limits = limits;
    _useLimits = true;
    startClosing();
}

// Switching on unwinds a standing joint, which also starts the closing. Switching off only needs
// closeLimits to run once more, since that is what turns the library's limit off.
void HingeJoint::setUseLimits(bool use) {
    if (use == _useLimits) return;
    _useLimits = use;
    if (use && _raw) unwind();  // it may have turned round and round
    else startClosing();
}

// Bodies that were put somewhere can be full turns apart, which the joint would wind back.
void HingeJoint::unwind() {
    auto& joint = as<b2RevoluteJoint>(_raw);
    // In degrees: limits from 0 to 90 have their middle at 45. An angle of 400 is 355 away from
    // it, which rounds to 1 turn, so the reference grows by 360 and the joint reads 40.
    const float middle = _useLimits ? (_limits.min + _limits.max) / 2 * degreesToRadians : 0;
    const float turns = std::round((joint.GetJointAngle() - middle) / (2 * b2_pi));
    if (turns != 0)
        Inside<b2RevoluteJoint>::setReference(joint, joint.GetReferenceAngle() + turns * 2 * b2_pi);
    startClosing();
}

void HingeJoint::startClosing() {
    if (!_raw) return;
    std::vector<HingeJoint*>& closing = the<Physics>().simulation().closing;
    if (std::find(closing.begin(), closing.end(), this) == closing.end()) closing.push_back(this);
}

bool HingeJoint::closeLimits() {
    auto& joint = as<b2RevoluteJoint>(_raw);
    joint.EnableLimit(_useLimits);
    if (!_useLimits) return true;
    const float now = joint.GetJointAngle();
    const float min = _limits.min * degreesToRadians, max = _limits.max * degreesToRadians;
    // At 50 degrees with a maximum of 10, the upper limit is set to 45, which pushes the joint
    // back by 5. This goes on until the angle is 15 or less and 10 itself can be set. As long as
    // min isn't above max, low can't pass high.
    const float low = std::min(min, now + closingSpeed), high = std::max(max, now - closingSpeed);
    joint.SetLimits(low, high);
    return low == min && high == max;
}

// ---- fixed

b2Joint* FixedJoint::make(const Ends& ends) {
    b2WeldJointDef def;
    def.localAnchorA = engine::raw(ends.ownAnchor);
    def.localAnchorB = engine::raw(ends.otherAnchor);
    const float now = ends.other->GetAngle() - ends.own->GetAngle();
    // The reference is the rest angle in the turn nearest to the present pose: at 350 degrees with
    // a rest of 0 it becomes 360, so the bodies turn 10 on and not 350 back. Joined to the world,
    // the present pose is kept.
    def.referenceAngle = connectedBody() ? now + std::remainder(ends.restAngle - now, 2 * b2_pi) : now;
    return create(def, ends);
}

void FixedJoint::moveAnchors(const Ends& ends) {
    Inside<b2WeldJoint>::setAnchors(as<b2WeldJoint>(_raw), ends.ownAnchor, ends.otherAnchor);
}

void FixedJoint::unwind() {
    auto& joint = as<b2WeldJoint>(_raw);
    const float apart =
        joint.GetBodyB()->GetAngle() - joint.GetBodyA()->GetAngle() - joint.GetReferenceAngle();
    const float turns = std::round(apart / (2 * b2_pi));
    if (turns != 0) Inside<b2WeldJoint>::setReference(joint, joint.GetReferenceAngle() + turns * 2 * b2_pi);
}

// ---- spring and distance

void SpringJoint::describe(Fields& f) {
    AnchoredJoint::describe(f);
    f("distance", _distance)("frequency", _frequency)("damping", _damping);
}

b2Joint* SpringJoint::make(const Ends& ends) {
    b2DistanceJointDef def;
    def.localAnchorA = engine::raw(ends.ownAnchor);
    def.localAnchorB = engine::raw(ends.otherAnchor);
    def.length = _distance;
    def.maxLength = 1e4f;
    // Stiffness and damping depend on the masses of the two bodies, and are worked out only here,
    // when the joint is made.
    b2LinearStiffness(def.stiffness, def.damping, _frequency, _damping, ends.own, ends.other);
    return create(def, ends);
}

void SpringJoint::moveAnchors(const Ends& ends) {
    Inside<b2DistanceJoint>::setAnchors(as<b2DistanceJoint>(_raw), ends.ownAnchor, ends.otherAnchor);
}

void DistanceJoint::describe(Fields& f) {
    AnchoredJoint::describe(f);
    f("distance", _distance);
}

b2Joint* DistanceJoint::make(const Ends& ends) {
    b2DistanceJointDef def;
    def.localAnchorA = engine::raw(ends.ownAnchor);
    def.localAnchorB = engine::raw(ends.otherAnchor);
    // With no room between least and greatest length the joint is a rigid rod, which holds against
    // pull and push.
    def.length = def.minLength = def.maxLength = _distance;
    return create(def, ends);
}

void DistanceJoint::moveAnchors(const Ends& ends) {
    Inside<b2DistanceJoint>::setAnchors(as<b2DistanceJoint>(_raw), ends.ownAnchor, ends.otherAnchor);
}

// ---- relative

void RelativeJoint::describe(Fields& f) {
    Joint::describe(f);
    f("place", _place)("angle", _angle)("maxForce", _maxForce)("maxTorque", _maxTorque);
}

b2Joint* RelativeJoint::make(const Ends& ends) {
    b2MotorJointDef def;
    def.linearOffset = engine::raw(_place);
    // With `_angle` at 0 the joint aims for the angle between the bodies in the template.
    def.angularOffset = ends.restAngle + _angle * degreesToRadians;
    def.maxForce = _maxForce;
    def.maxTorque = _maxTorque;
    return create(def, ends);
}

}  // namespace engine

#include "engine/physics/Effector.h"

#include "engine/object/Layers.h"
#include "engine/physics/Body.h"
#include "engine/physics/ColliderState.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Fixtures.h"
#include "engine/physics/Physics.h"
#include "engine/physics/Presence.h"
#include "engine/physics/Simulation.h"

namespace engine {

namespace {

const Registered<AreaEffector> area("AreaEffector");
const Registered<PointEffector> point("PointEffector");

// The force that slows a body down as much as the same drag of its own would.
Vec2 brake(const Body& body, float drag) {
    return body.velocity() * (-body.mass() * drag / (1 + Clock::step * drag));
}

}  // namespace

void Effector::describe(Fields& f) {
    f("useMask", _useMask)("mask", _mask)("drag", _drag)("angularDrag", _angularDrag);
}

void Effector::enabled() {
    the<Physics>().simulation().effectors.push_back(this);
}

void Effector::disabled() {
    std::erase(the<Physics>().simulation().effectors, this);
}

void Effector::pushAll() const {
    const Presence* own = Presence::at(object());
    if (!own) return;
    Simulation& simulation = own->simulation;
    const uint64_t round = ++simulation.groupSearches;  // a body of several colliders is pushed once
    const Layers& layers = the<Layers>();
    for (const Collider* trigger : own->colliders) {
        if (!trigger->isTrigger()) continue;
        for (const b2Fixture* f : trigger->state().fixtures)
            eachNear(simulation.world, boundsOf(*f, f->GetBody()->GetTransform()), [&](b2Fixture& other) {
                auto* reached = reinterpret_cast<Presence*>(other.GetBody()->GetUserData().pointer);
                const int layer = colliderOf(other).state().layer;
                const bool meant = _useMask ? _mask >> layer & 1 : layers.meet(trigger->state().layer, layer);
                if (!meant || !reached->isDynamic() || reached->group == round ||
                    other.GetBody() == f->GetBody() || !overlap(*f, other))
                    return;
                reached->group = round;
                push(*reached->body);
                if (_drag > 0) reached->body->addForce(brake(*reached->body, _drag));
                if (_angularDrag > 0)
                    reached->body->setAngularVelocity(reached->body->angularVelocity() /
                                                      (1 + Clock::step * _angularDrag));
            });
    }
}

void AreaEffector::describe(Fields& f) {
    Effector::describe(f);
    f("angle", _angle)("strength", _strength);
}

void AreaEffector::push(Body& body) const {
    body.addForce(Vec2(_strength, 0).rotated(_angle));
}

void PointEffector::describe(Fields& f) {
    Effector::describe(f);
    f("strength", _strength);
}

void PointEffector::push(Body& body) const {
    const Vec2 way = vec(body.raw()->GetWorldCenter()) - object().position2();
    body.addForce(way.normalized() * _strength);
}

}  // namespace engine

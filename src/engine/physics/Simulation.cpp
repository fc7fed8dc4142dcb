#include "engine/physics/Simulation.h"

#include "engine/object/Guarded.h"
#include "engine/physics/Body.h"
#include "engine/physics/Convert.h"
#include "engine/physics/Effector.h"
#include "engine/physics/GroupShift.h"
#include "engine/physics/Joint.h"
#include "engine/physics/PassedTriggers.h"
#include "engine/physics/Presence.h"
#include "engine/physics/closeHinges.h"

#include <algorithm>
#include <box2d/b2_body.h>
#include <box2d/b2_revolute_joint.h>

namespace engine {

namespace {
constexpr int velocityIterations = 8, positionIterations = 3;
constexpr int partsUnderStrain = 6;
constexpr float openJoint = 0.04f;  // units
constexpr float fastTurn = 0.35f;   // radians a substep
}  // namespace

Simulation::Simulation() : world(b2Vec2(0, -9.81f)) {
    world.SetAllowSleeping(false);    // or nobody would hear of what is moved into something at rest
    world.SetAutoClearForces(false);  // forces last for the whole step
    world.SetContactListener(&contacts);
    world.SetContactFilter(&contacts);
    const b2BodyDef nowhere;
    ground = world.CreateBody(&nowhere);
}

float Simulation::dampingOf(float drag) {
    return (std::pow(1 + Clock::step * drag, 1.0f / substeps) - 1) / substep;
}

void Simulation::step() {
    settle();
    settleJoints();
    shiftGroups(*this);
    for (const Effector* e : effectors) e->pushAll();
    for (Presence* p : moving) p->move.start(*p->raw, p->body ? p->body->constraints() : Freeze::none);
    for (int i = 0; i < substeps; ++i) {
        contacts.nextSubstep();
        for (Presence* p : moving) p->move.steer(*p->raw, static_cast<float>(substeps - i) * substep);
        std::erase_if(closing, [](HingeJoint* hinge) { return hinge->closeLimits(); });
        advance();
        breakJoints();
    }
    for (Presence* p : moving) p->endMove();
    moving.clear();
    world.ClearForces();
    closeHinges(world, openJoint);
    contacts.nextSubstep();
    world.Step(0, 0, 0);  // moves nothing, and finds the touches of the last substep a step earlier
    if (!lead()) mend();
    for (Presence* p : swept) tellPassed(*p, std::exchange(p->passed, p->raw->GetTransform()));
    ++steps;
    scan.run();
}

// What is light between two heavy bodies, or whirled by a blow, can't follow within a whole substep, and its
// joints would open. Taking smaller ones always would change how everything moves.
void Simulation::advance() {
    const int parts = isStrained() ? partsUnderStrain : 1;
    const float part = substep / static_cast<float>(parts);
    // The library begins with the pushes of the last part, scaled to the time. What stopped a fall within a
    // short one would throw him up.
    world.SetWarmStarting(part <= lastPart);
    lastPart = part;
    for (int i = 0; i < parts; ++i) world.Step(lastPart, velocityIterations, positionIterations);
}

bool Simulation::isStrained() {
    for (b2Joint* j = world.GetJointList(); j; j = j->GetNext()) {
        if (j->GetType() != e_revoluteJoint) continue;
        // Asking each joint for its anchors would be two calls into the library in every substep.
        const auto* hinge = static_cast<const b2RevoluteJoint*>(j);
        const b2Vec2 gap = j->GetBodyA()->GetWorldPoint(hinge->GetLocalAnchorA()) -
                           j->GetBodyB()->GetWorldPoint(hinge->GetLocalAnchorB());
        if (gap.LengthSquared() > openJoint * openJoint) return true;
        for (const b2Body* body : {j->GetBodyA(), j->GetBodyB()})
            if (std::fabs(body->GetAngularVelocity()) * substep > fastTurn) return true;
    }
    return false;
}

void Simulation::settle() {
    for (size_t i = 0; i < unsettled.size(); ++i)
        if (unsettled[i]) unsettled[i]->settle();
    unsettled.clear();
    ground->SetTransform({0, 0}, 0);  // makes the library look for new pairs at once
}

void Simulation::settleJoints() {
    _building.swap(waitingJoints);  // bringing bodies together may make others wait
    for (Joint* joint : _building) {
        const bool waits =
            std::find(waitingJoints.begin(), waitingJoints.end(), joint) != waitingJoints.end();
        if (!waits && !joint->raw() && !joint->build()) waitingJoints.push_back(joint);
    }
    _building.clear();
}

void Simulation::forget(Presence& presence) {
    std::replace(unsettled.begin(), unsettled.end(), &presence, static_cast<Presence*>(nullptr));
    std::erase(disturbed, &presence);
    scan.forget(presence);
}

// Only the bodies' own objects are moved: what hangs below them is carried along, unless it has a body that
// goes its own way.
bool Simulation::lead() {
    bool sound = true;
    for (Presence* p : bodies) sound &= p->leadIfMoved();
    for (size_t i = 0; i < disturbed.size(); ++i) disturbed[i]->wasDisturbed();
    disturbed.clear();
    return sound;
}

// Joints that contradict each other can drive bodies out of all numbers, and whatever they are joined to or
// touch with them. These start again where they were last.
void Simulation::mend() {
    std::vector<Presence*> lost;
    for (b2Body* b = world.GetBodyList(); b; b = b->GetNext()) {
        const float all = b->GetPosition().x + b->GetPosition().y + b->GetAngle() + b->GetLinearVelocity().x +
                          b->GetLinearVelocity().y + b->GetAngularVelocity();
        if (auto* p = reinterpret_cast<Presence*>(b->GetUserData().pointer); p && !std::isfinite(all))
            lost.push_back(p);
    }
    for (Presence* p : lost) {
        logError("\"{}\" was torn apart, and starts again where it was", p->object.name());
        p->restart(true);
    }
    ground->SetType(b2_kinematicBody);  // and back again: that sets its speed to 0
    ground->SetType(b2_staticBody);
}

// ---- joints

void Simulation::breakJoints() {
    for (size_t i = 0; i < breakable.size();) {
        Joint& joint = *breakable[i];
        if (joint.reactionForce().length() <= joint.breakForce()) ++i;
        else broken.push_back(joint.breakNow());  // it leaves the list
    }
}

void Simulation::tellBroken() {
    const std::vector<Ref<Joint>> now = std::move(broken);
    broken.clear();
    for (const Ref<Joint>& joint : now) {
        if (!joint) continue;
        for (Component* c : joint->object().all<Component>())
            if (c->counts()) guarded(*c, "jointBroken", [&] { c->jointBroken(*joint); });
    }
}

}  // namespace engine

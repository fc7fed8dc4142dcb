#include "engine/physics/closeHinges.h"

#include "engine/physics/Joint.h"
#include "engine/physics/Presence.h"

#include <box2d/b2_body.h>
#include <box2d/b2_joint.h>
#include <box2d/b2_world.h>

namespace engine {

namespace {

constexpr int passesAtMost = 40;  // closing one opens its neighbours a little

bool mayMove(b2Body& body) {
    if (body.GetType() != b2_dynamicBody) return false;
    const auto* presence = reinterpret_cast<Presence*>(body.GetUserData().pointer);
    return !presence || !presence->body || !(presence->body->constraints() & Freeze::position);
}

// Answers whether it had to be closed.
bool close(b2Joint& hinge, float widerThan) {
    const b2Vec2 gap = hinge.GetAnchorB() - hinge.GetAnchorA();
    if (!(gap.LengthSquared() > widerThan * widerThan)) return false;
    const auto* ours = reinterpret_cast<Joint*>(hinge.GetUserData().pointer);
    if (!ours || ours->breakForce() > 0) return false;
    b2Body &a = *hinge.GetBodyA(), &b = *hinge.GetBodyB();
    const bool movesA = mayMove(a), movesB = mayMove(b);
    const float share = movesA && movesB ? 0.5f : 1;
    if (movesA) a.SetTransform(a.GetPosition() + share * gap, a.GetAngle());
    if (movesB) b.SetTransform(b.GetPosition() - share * gap, b.GetAngle());
    return movesA || movesB;
}

}  // namespace

void closeHinges(b2World& world, float widerThan) {
    for (int pass = 0; pass < passesAtMost; ++pass) {
        bool moved = false;
        for (b2Joint* joint = world.GetJointList(); joint; joint = joint->GetNext())
            if (joint->GetType() == e_revoluteJoint) moved |= close(*joint, widerThan);
        if (!moved) return;
    }
}

}  // namespace engine

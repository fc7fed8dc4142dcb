#include "engine/physics/Brake.h"

#include "engine/physics/Physics.h"

#include <box2d/b2_body.h>
#include <box2d/b2_friction_joint.h>
#include <box2d/b2_world.h>

namespace engine {

namespace {
const Registered<Brake> registered("Brake");
}

void Brake::describe(Fields& f) {
    f("force", _force)("torque", _torque);
}

b2Joint* Brake::make(const Ends& ends) {
    b2FrictionJointDef def;
    def.Initialize(ends.own, ends.other, ends.own->GetWorldCenter());
    def.maxForce = _force;
    def.maxTorque = _torque;
    def.collideConnected = true;
    def.userData.pointer = reinterpret_cast<uintptr_t>(static_cast<Joint*>(this));
    return the<Physics>().raw().CreateJoint(&def);
}

}  // namespace engine

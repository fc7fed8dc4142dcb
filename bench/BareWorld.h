/*
 * Builds a second library world out of the one inside a Physics, so that both can be stepped side
 * by side. The constructor copies gravity, then bodies with their fixtures, then hinges, since a
 * hinge needs both its bodies. From then on the two worlds share nothing but the layer table,
 * which ShouldCollide asks for every pair. Later changes in the game don't reach the copy.
 */
#pragma once
#include "engine/object/Layers.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Fixtures.h"
#include "engine/physics/Physics.h"

#include <box2d/box2d.h>
#include <map>

// The same bodies, shapes and hinges as in the game's simulated world, in a world of the library alone. It
// shows what our own layer costs.
class BareWorld : private b2ContactFilter {
public:
    explicit BareWorld(engine::Physics& original) : _world(original.raw().GetGravity()) {
        _world.SetAllowSleeping(false);
        _world.SetAutoClearForces(false);
        _world.SetContactFilter(this);
        std::map<const b2Body*, b2Body*> copies;
        // Inserting at the front turns the list round, so the copies are made in the order of the
        // originals. The solver's results depend on that order. Fixtures and joints are treated
        // alike.
        std::vector<b2Body*> bodies;  // the library lists the newest first
        for (b2Body* b = original.raw().GetBodyList(); b; b = b->GetNext()) bodies.insert(bodies.begin(), b);
        for (b2Body* b : bodies) copies[b] = copy(*b);
        std::vector<b2Joint*> joints;
        for (b2Joint* j = original.raw().GetJointList(); j; j = j->GetNext())
            joints.insert(joints.begin(), j);
        // Other kinds of joint are left out.
        for (b2Joint* j : joints)
            if (j->GetType() == e_revoluteJoint)
                copy(static_cast<b2RevoluteJoint&>(*j), *copies[j->GetBodyA()], *copies[j->GetBodyB()]);
    }

    void step() {
        // Four parts of 0.005 s make one step of 0.02 s. Forces stay through all four, as
        // automatic clearing is off, and go only afterwards.
        for (int i = 0; i < 4; ++i) _world.Step(0.005f, 8, 3);
        _world.ClearForces();
    }

private:
    b2Body* copy(b2Body& from) {
        b2BodyDef def;
        def.type = from.GetType();
        def.position = from.GetPosition();
        def.angle = from.GetAngle();
        def.linearVelocity = from.GetLinearVelocity();
        def.angularVelocity = from.GetAngularVelocity();
        def.linearDamping = from.GetLinearDamping();
        def.angularDamping = from.GetAngularDamping();
        def.gravityScale = from.GetGravityScale();
        def.fixedRotation = from.IsFixedRotation();
        def.bullet = from.IsBullet();
        def.allowSleep = false;
        b2Body* to = _world.CreateBody(&def);
        std::vector<b2Fixture*> fixtures;
        for (b2Fixture* f = from.GetFixtureList(); f; f = f->GetNext()) fixtures.insert(fixtures.begin(), f);
        for (b2Fixture* f : fixtures) {
            b2FixtureDef shape;
            // CreateFixture clones the shape, so pointing at the original's is enough.
            shape.shape = f->GetShape();
            shape.friction = f->GetFriction();
            shape.restitution = f->GetRestitution();
            shape.isSensor = f->IsSensor();
            // The layer's number itself sits in the pointer field. It is never followed, only cast
            // back in ShouldCollide.
            shape.userData.pointer = static_cast<uintptr_t>(engine::colliderOf(*f).object().layer());
            to->CreateFixture(&shape);
        }
        // The fixtures were made with density 0 and give no mass, so it is taken over whole from
        // the original.
        b2MassData mass;
        from.GetMassData(&mass);
        if (from.GetType() == b2_dynamicBody) to->SetMassData(&mass);
        return to;
    }
    void copy(const b2RevoluteJoint& from, b2Body& a, b2Body& b) {
        b2RevoluteJointDef def;
        def.bodyA = &a;
        def.bodyB = &b;
        def.localAnchorA = from.GetLocalAnchorA();
        def.localAnchorB = from.GetLocalAnchorB();
        def.referenceAngle = from.GetReferenceAngle();
        def.enableLimit = from.IsLimitEnabled();
        def.lowerAngle = from.GetLowerLimit();
        def.upperAngle = from.GetUpperLimit();
        _world.CreateJoint(&def);
    }
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override {
        return _layers.meet(static_cast<int>(a->GetUserData().pointer),
                            static_cast<int>(b->GetUserData().pointer));
    }

    const engine::Layers& _layers = engine::the<engine::Layers>();
    b2World _world;
};

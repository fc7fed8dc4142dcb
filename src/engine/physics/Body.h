#pragma once
#include "engine/object/Object.h"

#include <vector>

class b2Body;

namespace engine {

class Presence;

enum class BodyType { dynamic, kinematic, fixed };
template <> struct EnumNames<BodyType> {
    static constexpr std::pair<const char*, BodyType> all[] = {
        {"dynamic", BodyType::dynamic}, {"kinematic", BodyType::kinematic}, {"fixed", BodyType::fixed}};
};

// Bits of a body's constraints.
struct Freeze {
    static constexpr int none = 0, x = 1, y = 2, rotation = 4, position = x | y, all = x | y | rotation;
};

// Gives its object weight and motion. Colliders on the same object, and on children without a body of their
// own, are its shape. The simulation moves this object only: its children follow, other bodies go their own
// way.
//
// A move request makes the body arrive at a place by the end of the coming step, pushing what is in the way
// and pulled back by its joints. Gravity and drag do not act on it meanwhile, and it keeps the speed that the
// move gave it. The last request of a step wins, also over an impulse. Positions read as before until the
// simulation has run. Frozen axes ignore requests.
//
// Setting the object's place jumps there at once and keeps the velocity, for dynamic bodies. Kinematic and
// fixed bodies, and colliders without a body, are swept to the new place in the next simulation and push what
// they meet; more than 1 unit in one step is a jump.
class Body : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void disabled() override;
    void destroyed() override;

    Vec2 position() const;   // in the world
    float rotation() const;  // degrees, counted on past full turns
    Vec2 velocity() const;
    void setVelocity(Vec2 v);
    float angularVelocity() const;  // degrees per second
    void setAngularVelocity(float v);

    void moveTo(Vec2 world);
    void turnTo(float degrees);
    void moveBy(Vec2 way) { moveTo(position() + way); }
    void turnBy(float degrees) { turnTo(rotation() + degrees); }
    void turnTowards(float degrees, float most);  // the shorter way, by so many degrees at most
    // At once and without sweeping, for resets and portals: pins, joints and contacts start afresh there.
    void teleport(Vec2 world, float degrees);
    // Shifts everything that is jointed to this body, itself included, keeping pose and velocities.
    void teleportGroup(Vec2 by);
    std::vector<Body*> group() const;  // those bodies

    // Forces act for the coming step and are then gone; impulses change the speed at once.
    void addForce(Vec2 force);
    void addForceAt(Vec2 force, Vec2 world);
    void addOwnForce(Vec2 force);  // along its own axes
    void addTorque(float torque);
    void addImpulse(Vec2 impulse);
    void addAngularImpulse(float impulse);

    BodyType type() const { return _type; }
    void setType(BodyType type);
    int constraints() const { return _constraints; }  // bits of Freeze, exactly as set
    void setConstraints(int constraints);
    void freeze(int bits) { setConstraints(_constraints | bits); }
    void release(int bits) { setConstraints(_constraints & ~bits); }
    // Out of the simulation while its object stays shown. It keeps its velocity.
    bool simulated() const { return _simulated; }
    void setSimulated(bool simulated);

    // Its place comes from elsewhere, over the network: only moves of its object count. Forces, requests,
    // joints and its own type do nothing meanwhile; what it touches is still reported.
    bool isStreamed() const { return _streamed; }
    void setStreamed(bool streamed);

    float mass() const;
    void setMass(float mass);
    float drag() const { return _drag; }
    void setDrag(float drag);
    float angularDrag() const { return _angularDrag; }
    void setAngularDrag(float drag);
    float gravityScale() const { return _gravityScale; }
    void setGravityScale(float scale);

    // The library's own, for the files of this folder; nothing while the body does not take part.
    b2Body* raw() const;

private:
    friend class Presence;
    friend class Joint;

    b2Body* ready() const;   // raw, with everything that game code changed a moment ago
    b2Body* pushed() const;  // the same, if it can be pushed
    void drag();

    static constexpr float asFirstShown = 1e9f;

    BodyType _type = BodyType::dynamic;
    float _mass = 0;  // 0: from the density of its colliders
    float _drag = 0, _angularDrag = 0.05f, _gravityScale = 1;
    int _constraints = Freeze::none;
    bool _simulated = true;
    bool _fast = false;   // bullets and thrown weapons: stopped by thin things
    bool _swept = false;  // its triggers report what they pass, however fast
    bool _streamed = false;
    Vec2 _velocity;  // while it does not take part
    float _spin = 0;
    float _restRotation = asFirstShown;  // in which its joints read an angle of 0
    std::shared_ptr<Presence> _presence;
};

}  // namespace engine

#pragma once
#include "engine/physics/Body.h"

class b2Joint;

namespace engine {

// Holds the body on its object to another one, or to the world where it stands when no other is given. Anchors, the reference
// angle and limits come from the template, not from the pose at the moment of joining, so a joint that is hidden and shown again
// holds as before. Joining from afar first brings the lighter group of bodies to the heavier one.
// When more than `breakForce` pulls, the joint is removed, and then `jointBroken` runs on the components of its object.
class Joint : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void disabled() override;
    void destroyed() override;

    Body* body() const;  // its own
    Body* connectedBody() const { return _connected; }
    void setConnectedBody(Body* body);
    float breakForce() const { return _breakForce; }
    void setBreakForce(float force);
    Vec2 reactionForce() const;

    b2Joint* raw() const { return _raw; }

    Joint();
    ~Joint() override;

protected:
    friend class Physics;
    // Makes the library's joint between the two; `other` may be the ground body.
    virtual b2Joint* make(b2Body* own, b2Body* other) = 0;
    void rebuild();

    Ref<Body> _connected;
    bool _connectedCollide = false;  // whether the two bodies still touch each other
    float _breakForce = 0;           // 0: never breaks
    b2Joint* _raw = nullptr;
    std::unique_ptr<struct JointState> _state;
};

// A joint between two points. With `automatic` on, changing the connected body takes its anchor from the present pose.
class AnchoredJoint : public Joint {
public:
    void describe(Fields& f) override;
    Vec2 anchor() const { return _anchor; }  // on the own body, in its own units
    void setAnchor(Vec2 anchor);
    Vec2 connectedAnchor() const { return _connectedAnchor; }
    void setConnectedAnchor(Vec2 anchor);
    bool automatic() const { return _automatic; }
    void setAutomatic(bool automatic) { _automatic = automatic; }
    float gap() const;  // how far the two anchors are apart now

protected:
    Vec2 _anchor, _connectedAnchor;
    bool _automatic = false;
};

struct AngleLimits {
    float min = 0, max = 0;  // degrees
    bool operator==(const AngleLimits&) const = default;
    void describe(Fields& f) { f("min", min)("max", max); }
};

class HingeJoint : public AnchoredJoint {
public:
    void describe(Fields& f) override;
    // Connected body's rotation minus the own one; 0 in the template's pose.
    float angle() const;
    AngleLimits limits() const { return _limits; }
    // Equal values cost nothing. Limits that shut out the present angle close in quickly instead of snapping.
    void setLimits(AngleLimits limits);
    bool usesLimits() const { return _useLimits; }
    void setUseLimits(bool use);

protected:
    b2Joint* make(b2Body* own, b2Body* other) override;

private:
    friend class Physics;
    void closeLimits();  // once a substep
    AngleLimits _limits;
    bool _useLimits = false;
    float _restAngle = 0;  // the angle that reads as 0
};

// Keeps the pose that the two bodies have in the template.
class FixedJoint : public AnchoredJoint {
public:
    void describe(Fields& f) override;

protected:
    b2Joint* make(b2Body* own, b2Body* other) override;

private:
    float _restAngle = 0;
};

class SpringJoint : public AnchoredJoint {
public:
    void describe(Fields& f) override;
    float distance() const { return _distance; }
    void setDistance(float distance);

protected:
    b2Joint* make(b2Body* own, b2Body* other) override;

private:
    float _distance = 1, _frequency = 1, _damping = 0;
};

class DistanceJoint : public AnchoredJoint {
public:
    void describe(Fields& f) override;
    float distance() const { return _distance; }
    void setDistance(float distance);

protected:
    b2Joint* make(b2Body* own, b2Body* other) override;

private:
    float _distance = 1;
    bool _maximumOnly = false;  // a rope rather than a rod
};

// Pulls the other body towards a place relative to the own one, with limited strength.
class RelativeJoint : public Joint {
public:
    void describe(Fields& f) override;

protected:
    b2Joint* make(b2Body* own, b2Body* other) override;

private:
    Vec2 _place;
    float _angle = 0, _maxForce = 10000, _maxTorque = 10000, _correction = 0.3f;
};

}  // namespace engine

#pragma once
#include "engine/physics/Body.h"

class b2Joint;

namespace engine {

// Holds the body on its object to another one, or to the world where it stands when no other is given.
// Anchors, the reference angle and limits come from the template, not from the pose at the moment of joining,
// so a joint that is hidden and shown again holds as before. Joining from afar first brings the lighter group
// of bodies to the heavier one. It holds from the next step on; when the other body is gone, it holds
// nothing. When more than `breakForce` pulls, the joint is removed, and then `jointBroken` runs on the
// components of its object.
class Joint : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void disabled() override;

    Body* body() const;  // its own
    Body* connectedBody() const { return _connected; }
    void setConnectedBody(Body* body);
    float breakForce() const { return _breakForce; }
    void setBreakForce(float force);
    Vec2 reactionForce() const;

    b2Joint* raw() const { return _raw; }

protected:
    friend class Presence;
    friend class Simulation;

    // The two bodies of the library that it joins, and where their points lie on them.
    struct Ends {
        b2Body *own, *other;
        Vec2 ownAnchor, otherAnchor;
        float restAngle;  // the other's angle minus the own one in the template, radians
    };
    bool findEnds(Ends& ends) const;  // answers whether both bodies take part now
    virtual b2Joint* make(const Ends& ends) = 0;
    virtual Vec2 ownAnchor() const { return {}; }  // in the body's own units
    virtual Vec2 otherAnchor() const { return {}; }
    virtual void moveAnchors(const Ends&) {}
    virtual bool holdsTogether() const { return false; }  // so that its ends must be brought together first
    virtual void connectedBodyChanged() {}
    template <class Definition> b2Joint* create(Definition definition, const Ends& ends);

    void rebuild();
    void fitAnchors();        // to the scale of the bodies, or to new anchors
    virtual void unwind() {}  // after a body was put somewhere else

    Ref<Body> _connected;
    float _breakForce = 0;  // 0: never breaks
    b2Joint* _raw = nullptr;

private:
    bool build();           // answers whether it stands; its bodies may not take part yet
    void letGo();           // and joins again when it can
    Ref<Joint> breakNow();  // it is removed, though the answer still reaches it
    void bringTogether(const Ends& ends);
    void release();

    mutable Ref<Body> _own;
    bool _joinsTwo = false;  // a partner was given, even if it is gone by now
    Vec2 _worldAnchor;       // without a partner
};

// A joint between two points. With `automatic` on, another connected body or another size takes its anchor
// from the present pose.
class AnchoredJoint : public Joint {
public:
    void describe(Fields& f) override;
    Vec2 anchor() const { return _anchor; }  // on the own body, in its own units
    void setAnchor(Vec2 anchor);
    Vec2 connectedAnchor() const { return _connectedAnchor; }
    void setConnectedAnchor(Vec2 anchor);
    bool automatic() const { return _automatic; }
    float gap() const;  // how far the two anchors are apart now

protected:
    Vec2 ownAnchor() const override { return _anchor; }
    Vec2 otherAnchor() const override { return _connectedAnchor; }
    void connectedBodyChanged() override;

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
    // Switches them on. Equal values cost nothing. Limits that shut out the present angle close in quickly
    // instead of snapping.
    void setLimits(AngleLimits limits);
    bool usesLimits() const { return _useLimits; }
    void setUseLimits(bool use);

protected:
    b2Joint* make(const Ends& ends) override;
    void moveAnchors(const Ends& ends) override;

    void unwind() override;
    bool holdsTogether() const override { return true; }

private:
    friend class Simulation;
    void startClosing();
    bool closeLimits();  // before a substep; answers whether they are where they belong
    AngleLimits _limits;
    bool _useLimits = false;
};

// Keeps the pose that the two bodies have in the template.
class FixedJoint : public AnchoredJoint {
protected:
    b2Joint* make(const Ends& ends) override;
    void moveAnchors(const Ends& ends) override;
    void unwind() override;
    bool holdsTogether() const override { return true; }
};

class SpringJoint : public AnchoredJoint {
public:
    void describe(Fields& f) override;

protected:
    b2Joint* make(const Ends& ends) override;
    void moveAnchors(const Ends& ends) override;

private:
    float _distance = 1, _frequency = 1, _damping = 0;
};

class DistanceJoint : public AnchoredJoint {
public:
    void describe(Fields& f) override;

protected:
    b2Joint* make(const Ends& ends) override;
    void moveAnchors(const Ends& ends) override;

private:
    float _distance = 1;
};

// Pulls the other body towards a place relative to the own one, with limited strength.
class RelativeJoint : public Joint {
public:
    void describe(Fields& f) override;

protected:
    b2Joint* make(const Ends& ends) override;

private:
    Vec2 _place;
    float _angle = 0, _maxForce = 10000, _maxTorque = 10000;
};

}  // namespace engine

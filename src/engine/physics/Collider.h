#pragma once
#include "engine/object/Object.h"
#include "engine/physics/Shapes.h"

#include <vector>

namespace engine {

class Body;
struct ColliderState;

// What a collider is made of. Given in the template, copied to the collider.
struct SurfaceMaterial {
    float friction = 0.4f, bounce = 0;
    bool operator==(const SurfaceMaterial&) const = default;
    void describe(Fields& f) { f("friction", friction)("bounce", bounce); }
};

// The shape by which an object touches others. It belongs to the body on its object or the nearest one above;
// without any, it stands fixed in the scene. A trigger reports what is inside it and pushes nothing.
// Colliders of one body never touch each other, nor do bodies that a joint holds together.
// Every change takes effect at once: showing, enabling, resizing over something or turning into a trigger
// reports an enter for whatever already touches.
class Collider : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void disabled() override;
    void destroyed() override;

    Body* body() const;  // nothing for scenery without one
    bool isTrigger() const { return _trigger; }
    void setTrigger(bool trigger);
    // A yielding one touches like any other, but holds up nothing that can move.
    bool isYielding() const { return _yielding; }
    void setYielding(bool yielding) { _yielding = yielding; }
    Vec2 offset() const { return _offset; }
    void setOffset(Vec2 offset);
    const SurfaceMaterial& surface() const { return _surface; }
    void setSurface(SurfaceMaterial surface);

    bool contains(Vec2 world) const;
    Vec2 center() const;          // of its bounds, in the world
    Vec2 size() const;            // of its bounds
    Vec2 velocity() const;        // in the last step, also of scenery that code moves
    float weightPerArea() const;  // as it is scaled now; a change of scale does not change what it weighs

    Collider();
    ~Collider() override;

protected:
    using Piece = ColliderPiece;
    virtual std::vector<Piece> pieces() const = 0;
    void shapeChanged();  // to be called after every change of what `pieces` answers

private:
    friend class Contacts;
    friend class Effector;
    friend class OverlapScan;
    friend class Physics;
    friend class Presence;

    ColliderState& state() const { return *_state; }  // only what was shown once has one
    void build();                                     // its fixtures on the carrier's body
    void clear();  // without them; whatever it touches from now on is a new touch
    void rebuild();
    void fit();  // to the object's scale, layer and place within the body
    void reshape();
    void removeFixtures();
    Affine frameInBody() const;

    bool _trigger = false, _yielding = false;
    Vec2 _offset;
    SurfaceMaterial _surface;
    std::unique_ptr<ColliderState> _state;
};

class BoxCollider : public Collider {
public:
    void describe(Fields& f) override;
    Vec2 boxSize() const { return _size; }
    void setBoxSize(Vec2 size);

protected:
    std::vector<Piece> pieces() const override;

private:
    Vec2 _size{1, 1};
    float _cut = 0;  // how much of each corner is cut off, so that edges don't catch
};

class CircleCollider : public Collider {
public:
    void describe(Fields& f) override;
    float radius() const { return _radius; }

protected:
    std::vector<Piece> pieces() const override;

private:
    float _radius = 0.5f;
};

// Any outline without holes; it may be concave.
class PolygonCollider : public Collider {
public:
    void describe(Fields& f) override;
    const std::vector<Vec2>& points() const { return _points; }
    void setPoints(std::vector<Vec2> points);

protected:
    std::vector<Piece> pieces() const override;

private:
    std::vector<Vec2> _points;
};

// What a component hears of a touch between two solid colliders.
struct Collision {
    Collider& own;
    Collider& other;           // its object, tag and layer are "the other object's"
    std::vector<Vec2> points;  // in the world, in a stable order; empty when the touch ends
    Vec2 relativeVelocity;     // other minus own, before the solver changed it
    Object& otherObject() const { return other.object(); }
    Body* otherBody() const { return other.body(); }
};

}  // namespace engine

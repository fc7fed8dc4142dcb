#pragma once
#include "engine/App.h"
#include "engine/physics/Collider.h"

#include <optional>

class b2Body;
class b2Shape;
class b2World;
struct b2Transform;

namespace engine {

class Body;
class Simulation;

struct RayHit {
    Collider* collider = nullptr;
    Vec2 point;  // (0, 0) when nothing was hit
    Vec2 normal;
    float distance = 0;
    explicit operator bool() const { return collider; }
    Object* object() const { return collider ? &collider->object() : nullptr; }
};

// Which colliders a query sees.
struct ContactFilter {
    bool useMask = false;
    uint32_t mask = ~0u;
    bool triggers = true;
    bool loose = true;  // dynamic bodies
    void describe(Fields& f) { f("useMask", useMask)("mask", mask)("triggers", triggers); }
};

// The simulated world: gravity, layers, queries. One fixed step is four substeps of the library;
// `docs/architecture.md` tells the order. Which layers meet is told by `Layers`. Queries see triggers too
// unless told otherwise, see changes made a moment ago, and answer in a stable order.
class Physics {
public:
    Physics();
    ~Physics();

    Vec2 gravity() const;
    void setGravity(Vec2 gravity);

    // The nearest collider on the ray. One that the ray starts in counts, at distance 0. All layers but "no
    // rays" by default.
    RayHit ray(Vec2 from, Vec2 direction, float length, std::optional<uint32_t> mask = {}) const;
    RayHit ray(Vec2 from, Vec2 direction, float length, const ContactFilter& filter) const;
    // What overlaps this collider now, other colliders of its own body left out.
    std::vector<Collider*> overlapping(const Collider& collider, const ContactFilter& filter = {}) const;
    std::vector<Collider*> inCircle(Vec2 center, float radius, const ContactFilter& filter = {}) const;

    // How far a body can turn in its place, up to so many degrees, until something solid of it meets
    // something. What lies on something turns off it, but what is pressed into it answers 0 for both ways.
    // Beyond a quarter turn it can overlook what is small.
    float turnUntilTouch(const Body& body, float degrees, const ContactFilter& filter = {}) const;

    // For the files of this folder.
    b2World& raw() const;
    Simulation& simulation() const { return *_simulation; }

private:
    std::vector<Collider*> overlapping(const b2Shape& shape, const b2Transform& placed,
                                       const ContactFilter& filter, const b2Body* except) const;
    static std::vector<Collider*> inOrder(std::vector<Collider*> found);
    static uint64_t numberOf(const Collider& c);

    std::unique_ptr<Simulation> _simulation;
};

}  // namespace engine

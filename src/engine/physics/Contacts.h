#pragma once
#include "engine/physics/Collider.h"

#include <box2d/b2_world_callbacks.h>
#include <deque>

namespace engine {

class Layers;

// Two colliders that touch, or did a moment ago.
struct TouchingPair {
    Collider *first = nullptr, *second = nullptr;  // the lower number first
    int contacts = 0;                              // the library's, between their pieces
    bool scanned = false;  // found by our own scan, which is for what the library skips
    int scannedTime = 0;
    bool trigger = false;

    bool known = false;  // both sides heard of the beginning, and not yet of the end
    bool knownAsTrigger = false;

    // What happened since the last delivery.
    bool waiting = false;  // it is in the list of changes
    bool begun = false;
    bool cut = false;  // one side was hidden, changed or moved off: whatever follows is a new touch
    int time = 0;      // the substep of the first change
    int pointsTime = 0;
    Vec2 relativeVelocity;  // second minus first
    std::vector<Vec2> points;

    bool touching() const { return contacts > 0 || scanned; }
    Collider& other(const Collider& one) const { return &one == first ? *second : *first; }
};

// Knows which colliders touch, and tells their components after the simulation. The library reports in the
// middle of its step, and also whenever game code changes something, where nothing may be touched; so all it
// says goes into a list here.
//
// What changes back and forth within the substeps of one step is one event or none. Events come in the order
// in which things happened, within a substep by the colliders' numbers. A beginning is dropped when a side is
// hidden, switched off or marked by then; an end always arrives, at both sides.
class Contacts final : public b2ContactListener, public b2ContactFilter {
public:
    Contacts();

    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override;
    void BeginContact(b2Contact* contact) override;
    void EndContact(b2Contact* contact) override;
    void PreSolve(b2Contact* contact, const b2Manifold* before) override;

    void nextSubstep() { ++_time; }
    int time() const { return _time; }
    bool meet(const b2Fixture& a, const b2Fixture& b) const;  // by their layers
    void deliver();

    // Whatever touches this collider later is a new touch.
    void cut(Collider& collider);
    // Tells at once of the end of its touches; for what is about to go. `always`: hidden components hear of
    // it too.
    void endNow(Collider& collider, bool always);
    void forget(Collider& collider);

    // For touches that the library doesn't see.
    TouchingPair& touch(Collider& a, Collider& b);
    void begin(TouchingPair& touch, Vec2 relativeVelocity);
    void changed(TouchingPair& touch);

private:
    TouchingPair* find(Collider& a, Collider& b) const;
    void settle(TouchingPair& touch);
    void releaseIfIdle(TouchingPair& touch);
    void tellBegin(TouchingPair& touch);
    void tellEnd(TouchingPair& touch, bool always = true);
    void tellInside();
    template <class Tell> void tellBoth(TouchingPair& touch, bool always, const char* callback, Tell tell);
    void addListeners(const Collider& own, bool always);

    const Layers& _layers;
    int _time = 0;
    std::deque<TouchingPair> _all;
    std::vector<TouchingPair*> _free, _changes, _settling, _inside;
    struct Listener {
        Component* component;
        bool first;
    };
    std::vector<Listener> _listeners;  // of the event that is being told, and of those around it
    std::vector<Vec2> _points;
};

}  // namespace engine

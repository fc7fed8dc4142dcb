#pragma once
#include <vector>

class b2Fixture;

namespace engine {

class Collider;
class Presence;
class Simulation;

// Finds touches that the library never reports, because neither body is dynamic: triggers that stand or are
// moved by code, against floors, walls and each other, and solid things that move without being dynamic. Two
// fixed solid ones report nothing. It only looks around what was shown, changed or moved since the last step;
// all else touches what it touched.
class OverlapScan {
public:
    explicit OverlapScan(Simulation& simulation) : _simulation(simulation) {}

    void add(Presence& changed);
    void forget(Presence& presence);
    void run();

private:
    void scan(Collider& collider);
    bool concerns(const b2Fixture& own, const b2Fixture& other) const;

    Simulation& _simulation;
    std::vector<Presence*> _changed;
    struct Found {
        Collider* other;
        b2Fixture *own, *others;
    };
    std::vector<Found> _found;
};

}  // namespace engine

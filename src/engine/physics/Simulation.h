#pragma once
#include "engine/physics/Contacts.h"
#include "engine/physics/OverlapScan.h"
#include "engine/time/Clock.h"

#include <box2d/b2_world.h>

namespace engine {

class Effector;
class HingeJoint;
class Presence;

// The inside of Physics: the library's world, who takes part in it, and the order of one step.
// A step is four substeps, because they keep joints together, let move requests arrive and catch fast
// triggers. While a joint is under strain, the library takes each of them in six parts.
class Simulation {
public:
    static constexpr int substeps = 4;
    static constexpr float substep = Clock::step / substeps;

    Simulation();

    void step();
    void settle();        // brings the library up to date with what game code changed
    void settleJoints();  // makes the joints whose bodies both take part now

    // The drag as the library must have it, so that four substeps slow down as much as one step would.
    static float dampingOf(float drag);

    b2World world;
    b2Body* ground;  // joints to the world end here; it has no shape
    Contacts contacts;
    OverlapScan scan{*this};

    std::vector<Presence*> unsettled;
    std::vector<Presence*> bodies;  // of Body components, taking part
    std::vector<Presence*> moving;  // have a move request, or an object that was moved by code
    std::vector<Presence*> swept;   // their triggers report what they pass
    std::vector<Effector*> effectors;
    std::vector<Joint*> waitingJoints, breakable;
    std::vector<HingeJoint*> closing;
    std::vector<Ref<Joint>> broken;
    long steps = 0;
    float lastPart = substep;  // seconds that the library took last, by which it measures forces
    uint64_t colliders = 0, groupSearches = 0;  // how many there were so far

    // While an object follows its body: that body, and who else was moved along.
    Presence* leading = nullptr;
    std::vector<Presence*> disturbed;

    void forget(Presence& presence);

    void tellBroken();

    bool lead();  // objects go where their bodies went; answers whether all are somewhere

private:
    void advance();
    bool isStrained();
    void breakJoints();
    void mend();
    std::vector<Joint*> _building;
};

}  // namespace engine

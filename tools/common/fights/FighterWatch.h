#pragma once
#include "engine/prelude.h"

#include "engine/physics/Joint.h"

#include <string>
#include <vector>

class PlayerRoot;

// What must never happen to fighters, each thing with the time of its first time. Hinges that open are the
// least of it, and counted apart.
struct Findings {
    std::vector<std::string> wrong;
    size_t aboutHinges = 0;  // so many of them
    float widestGap = 0;     // of any hinge, units
};

// Looks after one fighter through one round, from its set-up on.
class FighterWatch {
public:
    FighterWatch(const PlayerRoot& fighter, Findings& findings);  // right after the set-up

    void atGo();
    void step(float seconds);  // from "Go", and below 0 before it

private:
    struct Hinge {
        Ref<HingeJoint> joint;
        int openSteps = 0;
    };
    void lookForStates();
    void lookAtPlaces();
    void lookWhetherHeComesDown();
    void lookAtHinges();
    void lookWhetherStuck();
    bool complain(const std::string& what);  // answers whether it is new

    const PlayerRoot& _fighter;
    Findings& _findings;
    std::vector<Hinge> _hinges;
    std::vector<Ref<Body>> _bodies;  // those of his weapon too
    std::vector<std::string> _known;
    Vec2 _lastPlace;
    int _stuckSteps = 0, _highSteps = 0;
    float _seconds = -1;
};

#pragma once
#include "engine/prelude.h"

#include "common/fights/ToolStick.h"
#include "engine/physics/Body.h"
#include "match/fighter/PlayerRoot.h"

// A flat arena between two walls with fighters in it, without a window and as fast as the machine allows. The
// floor lies at height 0. It runs a game of its own, so several threads can each have one.
class Ring {
public:
    struct Settings {
        uint64_t seed = 1;
        std::vector<std::string> fighters{"Prefabs/Fighter"};  // their templates
        float halfWidth = 40;                                  // from the middle to a wall
        float apart = 16.9f;                                   // two fighters, at the start
    };
    explicit Ring(const Settings& settings);

    PlayerRoot& fighter(size_t i = 0) const { return *_fighters.at(i); }
    ToolStick& stick(size_t i = 0) const { return *_sticks.at(i); }
    App& app() { return _app; }
    const Settings& settings() const { return _settings; }
    void steps(int count);
    Object& addBox(const std::string& tag, Vec2 middle, Vec2 size);

private:
    PlayerRoot& addFighter(size_t index, float x);

    Settings _settings;
    App _app;
    std::vector<Ref<PlayerRoot>> _fighters;
    std::vector<Ref<ToolStick>> _sticks;
};

// ---- what can be measured on a fighter

float restHeightOfHead();
float heightOfSoles(const PlayerRoot& fighter);  // of the lower one
Vec2 centerOfMass(const PlayerRoot& fighter);
Vec2 velocityOf(const PlayerRoot& fighter);  // of all of him
float widestGap(const PlayerRoot& fighter);  // how far his worst hinge is open
bool isStanding(const PlayerRoot& fighter);
// Throws him into a random pose that his hinges allow, just above the floor and at rest.
void dropInRandomPose(PlayerRoot& fighter, Random& random);

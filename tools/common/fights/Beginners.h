#pragma once
#include "common/fights/Hands.h"
#include "common/fights/PressWatch.h"

#include <optional>
#include <vector>

class PlayerRoot;

// One or two people at the game's own controls, who do what people do and computers don't: tap, aim, roll
// over from one side to the other, hammer, look away, change their mind. And among them every second skill,
// whoever uses it, has its bearer or somebody else disarmed or knocked out in its middle. After a minute they
// fight like computers, so that somebody wins.
class Beginners {
public:
    explicit Beginners(uint64_t seed) : _dice(seed) {}

    void add(PlayerRoot& fighter, bool isBeginner);  // all who fight
    void picture();                                  // before each
    void step();                                     // after each
    void letGo();
    const Handling& handling() const { return _handling; }

private:
    struct Fighter {
        Ref<PlayerRoot> root;
        std::unique_ptr<Hands> hands;       // a beginner's
        std::optional<PressWatch> presses;  // of who has buttons
        bool usedSkill = false;
        int stepsToTrouble = -1;  // below 0: none is due
    };
    void seat(Fighter& fighter);
    void learn();
    void play(Fighter& fighter);
    void decide(Fighter& fighter);
    Vec2 towardsEnemy(const Fighter& fighter);
    void watchSkill(Fighter& fighter);
    void makeTrouble(Fighter& fighter);

    std::vector<Fighter> _fighters;
    Random _dice;
    Handling _handling;
    int _steps = 0;
};

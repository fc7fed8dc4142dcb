#pragma once
#include "common/fights/Masher.h"
#include "common/fights/ToolStick.h"

#include <optional>
#include <vector>

class PlayerRoot;

// Fighters who do what beginners do and computers don't: stand still, hold the stick to one side for seconds, look away, let go at any
// time, hammer the skill button. And among them every second skill, whoever uses it, has its bearer or somebody else disarmed or knocked
// out in its middle. After a minute they fight like computers, so that somebody wins.
class Beginners {
public:
    explicit Beginners(uint64_t seed) : _dice(seed) {}

    void add(PlayerRoot& fighter, bool isBeginner);  // all who fight
    void step();
    Masher::Presses presses() const { return _masher ? _masher->presses() : Masher::Presses(); }

private:
    struct Fighter {
        Ref<PlayerRoot> root;
        Ref<ToolStick> stick;  // a beginner's
        int stepsToChange = 0;
        bool usedSkill = false;
        int stepsToTrouble = -1;  // below 0: none is due
        bool mashes = false;
    };
    void learn();
    void changeMind(Fighter& fighter);
    void watchSkill(Fighter& fighter);
    void makeTrouble(Fighter& fighter);

    std::vector<Fighter> _fighters;
    std::optional<Masher> _masher;  // the first beginner, in half of the rounds
    Random _dice;
    int _steps = 0;
};

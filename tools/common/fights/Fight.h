#pragma once
#include "common/fights/ComputerDuel.h"

#include <string>

// One round between two computers. Several threads can each play one.
struct FightSettings : ComputerDuel::Settings {
    float longest = 180;  // seconds
};

struct FightResult {
    int winner = 0;     // 1 or 2; 0 when time was up
    float seconds = 0;  // from "Go"
    int map = 0;
    std::array<int, 2> weapons{};
    std::array<int, 2> hits{};       // that each fighter landed
    std::array<float, 2> damage{};   // that each fighter did, 1 being a full health bar
    float widestGap = 0;             // of any hinge, units
    std::vector<std::string> wrong;  // what must never happen, with the time of its first time
};

FightResult fight(const FightSettings& settings);

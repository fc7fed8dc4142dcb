#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <vector>

// One round between two computers, without a window. Several threads can each play one.
struct FightSettings {
    uint64_t seed = 1;
    std::array<int, 2> weapons{1, 1};  // 0: bare hands, 1: the bat
    std::array<int, 2> levels{5, 5};   // 1 to 9; 0 does nothing but charge
    float longest = 180;               // seconds
};

struct FightResult {
    int winner = 0;  // 1 or 2; 0 when time was up
    float seconds = 0;
    std::array<int, 2> hits{};       // that each fighter landed
    std::array<float, 2> damage{};   // that each fighter did, 1 being a full health bar
    float widestGap = 0;             // of any hinge, units
    std::vector<std::string> wrong;  // what must never happen, with the time of its first time
};

FightResult fight(const FightSettings& settings);

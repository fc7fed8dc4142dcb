#pragma once
#include "common/fights/ComputerDuel.h"
#include "common/fights/FighterWatch.h"
#include "common/fights/MapWatch.h"

// Rounds between computers in one scene, watched from the set-up of each. Each thread can play its own.
struct FightSettings : ComputerDuel::Settings {
    int rounds = 1;
    float longest = 180;  // seconds; a round in which nobody fights any more then has no end
};

struct FightResult : Findings {
    FightSettings settings;
    int round = 1;  // in its scene
    int map = 0;
    std::vector<int> weapons;
    int winner = 0;  // the team, or in a duel the fighter, from 1; 0 when nobody won
    bool ended = false;
    bool byFall = false;                   // the last one to be out had health left
    float seconds = 0;                     // from "Go"
    std::vector<int> hits;                 // that each fighter of a duel landed; in a team battle, took
    std::vector<float> damage;             // the same, 1 being a full health bar
    std::vector<std::vector<float>> uses;  // in a duel: what each use of a fighter's skill took
    int flights = 0;                       // somebody flung himself up
    Handling handling;                     // of the beginners' controls
    std::vector<MapWatch::Held> held;      // what the map did to each fighter
};

// A round without an end is the last of its scene. Where nobody can be hurt that is no fault, and it is left
// after half a minute.
std::vector<FightResult> fight(const FightSettings& settings);
// On all cores, in the order given.
std::vector<FightResult> fight(const std::vector<FightSettings>& scenes);

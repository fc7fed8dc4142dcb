#pragma once
#include "engine/prelude.h"

#include <map>
#include <set>
#include <string>

struct RoundReward;

// One player's accounts, kept beside the game and over all of its runs. It watches what he achieves and buys,
// books the gold that the tables name for it, and compares the sum with his purse whenever that changes;
// likewise trophies and experience. What is given only once is booked only once, by its name: if the game
// pays it again, or forgets that it has, that is a fault.
class Ledger {
public:
    void open();   // in a game that has just started with its services; must outlive it
    void close();  // before that game ends

    struct Sum {
        int times = 0, gold = 0;
    };
    std::map<std::string, Sum> sums;  // by what it was for: "round", "pass", "weapon"...
    int balance = 15;                 // what a new player has
    int lowest = balance;
    int movements = 0;  // frames in which gold came or went
    std::vector<std::string> faults;

private:
    // What else a new start must find as it was left.
    using Figures = std::map<std::string, int>;

    void watch();
    void audit();
    void compare();
    void book(const std::string& kind, int gold);
    bool bookOnce(const std::string& kind, const std::string& name, int gold, bool isKept = true);
    void book(const std::string& round, const RoundReward& reward);
    void bookRound();
    void bookPass();
    void bookDivisions();
    void bookChapters();
    void bookThings();
    void bookDay();
    void bookWheel();

    // What he ever got; of that, what the profile must remember; what it does now.
    std::set<std::string> _given, _kept, _seen;
    Figures _left;
    int _revives = 1, _goldSpins = 0, _spins = 0;
    int _trophies = 0, _experience = 0;
    int _division = 0, _points = 0;  // before the round ended that is being booked
    int _mostExperience = 0;         // that may have come since the last audit
    bool _isDue = false, _wasRoundOver = false, _hasWatched = false, _hasBonus = false;
};

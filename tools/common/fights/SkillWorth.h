#pragma once
#include "common/fights/Fight.h"

#include <map>
#include <span>

// What a weapon's skill is worth: the same duels are fought with it and without it, by a computer and by
// somebody who plays to win.
class SkillWorth {
public:
    // What is left open in `common` is drawn for each duel, and his enemy's weapon is one of `all`.
    SkillWorth(const FightSettings& common, const std::vector<int>& all) : _common(common), _all(all) {}

    // So many duels of each kind. Weapons that don't win more with it than without fight several times as
    // many again, and these count.
    std::vector<FightResult> measure(const std::vector<int>& weapons, int duels);

    void count(int weapon, std::span<const FightResult> rounds);  // in pairs: with it, and without

    std::string table() const;
    std::string verdict() const;
    bool isSound() const { return losers().empty() && misjudged().empty() && greedy().empty(); }

private:
    struct Wins {
        int duels = 0, with = 0, without = 0;
        int changed = 0;  // duels that only one of the two won
        void count(bool with, bool without);
        bool isLess() const;  // than chance explains
    };
    struct Weapon {
        std::array<Wins, 2> wins;  // of computers, of people
        std::vector<float> uses;   // what each took, sorted
        bool wasKept = true;       // where it should not be used it never was
    };
    std::vector<FightResult> play(const std::vector<int>& weapons, int duels);
    std::vector<FightSettings> scenes(int weapon, int duels) const;
    std::vector<int> losers() const;
    std::vector<int> misjudged() const;  // never used with it, or used without it
    std::vector<int> greedy() const;     // more than one use of ten took more than it may
    std::vector<int> those(bool (*is)(const Weapon&)) const;

    FightSettings _common;
    std::vector<int> _all;
    std::map<int, Weapon> _weapons;
};

#pragma once
#include <algorithm>
#include <array>

// How often the game did what hands meant.
struct Handling {
    enum Deed { turnByKeys, slantByKeys, skillByKeys, turnByThumb, aimByThumb, litButton, deeds };
    struct Rule {
        const char* name;
        int least;  // of 100
    };
    // Of keys only those count whose fingers were up to 40 ms apart.
    static constexpr std::array<Rule, deeds> rules{{{"turns by keys", 95},
                                                    {"slantwise aims by keys", 95},
                                                    {"skills within 0.1 s of the last key", 100},
                                                    {"turns by thumb", 90},
                                                    {"aims by thumb", 90},
                                                    {"presses of the lit button", 97}}};
    struct Share {
        int all = 0, asMeant = 0;
        int percent() const { return all > 0 ? 100 * asMeant / all : 100; }
    };
    std::array<Share, deeds> shares{};
    std::array<int, 4> played{};  // fighters: by thumb, by keys, by thumb with buttons, by keys with buttons

    void count(Deed deed, bool asMeant) {
        ++shares[deed].all;
        shares[deed].asMeant += asMeant;
    }
    void operator+=(const Handling& other) {
        for (size_t i = 0; i < deeds; ++i) {
            shares[i].all += other.shares[i].all;
            shares[i].asMeant += other.shares[i].asMeant;
        }
        for (size_t i = 0; i < played.size(); ++i) played[i] += other.played[i];
    }
    bool isSound() const {
        for (size_t i = 0; i < deeds; ++i)
            if (shares[i].percent() < rules[i].least) return false;
        return true;
    }
};

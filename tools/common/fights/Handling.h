#pragma once
#include <algorithm>
#include <array>

// How often the game did what hands meant.
struct Handling {
    enum Deed {
        turnByKeys,
        slantByKeys,
        skillByKeys,
        turnByThumb,
        aimByThumb,
        skillByThumb,
        litButton,
        deeds
    };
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
                                                    {"skills within 0.1 s of the thumb", 100},
                                                    {"presses of the lit button", 97}}};
    struct Share {
        int all = 0, asMeant = 0;
        int percent() const { return all > 0 ? 100 * asMeant / all : 100; }
    };
    enum Player { byThumb, byKeys, buttonsByThumb, buttonsByKeys, players };
    std::array<Share, deeds> shares{};
    std::array<int, players> played{};  // fighters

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
    int playedWith(size_t deed) const {
        if (deed == litButton) return played[buttonsByThumb] + played[buttonsByKeys];
        return played[deed < turnByThumb ? byKeys : byThumb];
    }
    // Among so many players somebody does each of these things, or they are no longer counted.
    bool isSound() const {
        constexpr int many = 20;
        for (size_t i = 0; i < deeds; ++i)
            if (shares[i].percent() < rules[i].least || (shares[i].all == 0 && playedWith(i) >= many))
                return false;
        return true;
    }
};

#pragma once
#include <algorithm>
#include <array>

// How often the game did what hands meant.
struct Handling {
    enum Deed {
        turnByThumb,
        aimByThumb,
        throwByThumb,
        skillByThumb,
        turnByMouse,
        aimByMouse,
        throwByMouse,
        skillByMouse,
        turnByKeys,
        slantByKeys,
        skillByKeys,
        litButton,
        deeds
    };
    enum Player { byThumb, byMouse, byKeys, withButtons, players };
    struct Rule {
        const char* name;
        int least;  // of 100
        Player by;
    };
    // Of keys only those count whose fingers were up to 40 ms apart.
    static constexpr std::array<Rule, deeds> rules{{{"turns by thumb", 95, byThumb},
                                                    {"aims by thumb", 95, byThumb},
                                                    {"throws by thumb", 95, byThumb},
                                                    {"skills within 0.1 s of the thumb", 100, byThumb},
                                                    {"turns by mouse", 95, byMouse},
                                                    {"aims by mouse", 95, byMouse},
                                                    {"throws by mouse", 95, byMouse},
                                                    {"skills within 0.1 s of the mouse", 100, byMouse},
                                                    {"turns by keys", 95, byKeys},
                                                    {"slantwise aims by keys", 95, byKeys},
                                                    {"skills within 0.1 s of the last key", 100, byKeys},
                                                    {"presses of the lit button", 97, withButtons}}};
    struct Share {
        int all = 0, asMeant = 0;
        int percent() const { return all > 0 ? 100 * asMeant / all : 100; }
    };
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
    // Among so many players somebody does each of these things, or they are no longer counted.
    bool isSound() const {
        constexpr int many = 20;
        for (size_t i = 0; i < deeds; ++i)
            if (shares[i].percent() < rules[i].least || (shares[i].all == 0 && played[rules[i].by] >= many))
                return false;
        return true;
    }
};

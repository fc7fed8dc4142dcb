#pragma once
#include "engine/prelude.h"

// All maps, each at the place of its id. 0 stands for a random one.
struct MapConfig {
    struct Map {
        int id = 0;
        int order = 0;    // place in lists that players see, from 0
        int get = 0;      // 0 owned from the start, 1 and 3 won, 2 bought, 4 and 5 in the season pass
        std::string BGM;  // its music, below "Audio/"
        int firstRandomIndex = 0;  // above 0: its place among the first maps that a new player draws
        bool isNew = false;        // shown with a badge
        int gold = 0;              // price, when it is bought
        bool isNetwork = false;    // fit for duels over the network
        bool isDisable = false;    // neither drawn nor listed

        bool GetIsDisable() const { return isDisable; }
        void describe(Fields& f) {
            f("id", id)("order", order)("get", get)("BGM", BGM)("firstRandomIndex", firstRandomIndex);
            f("isNew", isNew)("gold", gold)("isNetwork", isNetwork)("isDisable", isDisable);
        }
    };
    std::vector<Map> maps;

    // A map of another version of the game reads as a disabled one.
    const Map& GetMap(int id) const;
};

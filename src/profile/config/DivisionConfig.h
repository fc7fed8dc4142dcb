#pragma once
#include "engine/prelude.h"

// The divisions of ranked play, each at the place of its id, from the lowest up. The first one is never held.
// Rules are with the RankManager.
struct DivisionConfig {
    struct Division {
        int id = 0;
        int idDivision = 0;    // its tier, from 1; picks the icon
        int dropKey = 0;       // 1: a defeat costs no points
        int min = 0, max = 0;  // who has `min` points or more, but less than `max`, holds it
        int aimScore = 0;      // the points that players are told to reach
        int aiLevel = 1;       // of the opponents, 1 to 9
        std::string title;     // key of its text
        int rewardGold = 0;    // for a won fight

        void describe(Fields& f) {
            f("id", id)("idDivision", idDivision)("dropKey", dropKey)("min", min)("max", max);
            f("aimScore", aimScore)("aiLevel", aiLevel)("title", title)("rewardGold", rewardGold);
        }
    };
    std::vector<Division> divisions;

    const Division& getDivision(int id) const;  // the nearest one, for an id that there is none of
};

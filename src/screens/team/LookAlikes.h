#pragma once
#include <vector>

// Team mates share a colour, so in the same suit nobody can tell them apart.
struct LookAlikes {
    struct Change {
        int place = 0, suit = 0;
    };
    // For each fighter who looks like an earlier one, an owned suit that nobody wears, while there are any.
    static std::vector<Change> waysApart();
};

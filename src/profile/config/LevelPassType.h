#pragma once

// What a reward is: of the season pass, the prize wheel, a code or a chapter. Tables have the numbers, and an
// id at their side.
enum class LevelPassType {
    Gold = 1,  // the id is how much
    Weapon,
    Map,
    Skin,
    // Only the list of what was won has these two.
    AdvancedPass,  // no id
    Trophies       // the id is how many
};

#pragma once

// What a reward of the season pass, the prize wheel or a code is. Tables have the numbers, and an id at their side.
enum class LevelPassType {
    Gold = 1,  // the id is how much
    Weapon,
    Map,
    Skin
};

#pragma once

// What the round that has just ended brings to the player.
struct RoundGain {
    int gold = 0, trophies = 0, experience = 0;

    // `isWin`: as the player is told; see Outcome. Without a connection there is nothing but the experience of a won level.
    static RoundGain of(bool isWin);
};

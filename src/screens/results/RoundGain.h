#pragma once

// What the round that has just ended brings to the player.
struct RoundGain {
    int gold = 0, experience = 0;

    // `isWin`: as the player is told; see Outcome. A campaign brings nothing here.
    static RoundGain of(bool isWin);
};

#pragma once
#include "screens/results/GradeBar.h"

// What the last round has brought the player. It is paid when the round ends, before any page tells of it:
// whoever leaves the page, or closes the game on it, has it all the same.
struct RoundPay {
    GradeBar::Standing before, after;
    int gold = 0, doubled = 0;  // 0: it was not
    int trophies = 0, experience = 0;
    bool isOffline = false;
    bool isNewGrade = false;

    static const RoundPay& last() { return the<RoundPay>(); }
    static void pay(bool isWin);  // as the player is told; see Outcome
    static void forget() { the<RoundPay>() = {}; }
};

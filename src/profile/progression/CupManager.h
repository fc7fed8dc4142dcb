#pragma once
#include "engine/prelude.h"

// The player's trophies. Chapters give them; the number itself is the profile's `TrophyNum`.
class CupManager {
public:
    static CupManager& getInstance() { return the<CupManager>(); }

    void AddCup(int g);
    void CupRefresh() { cupRefreshEvent(); }  // after a profile from another device was taken over
    Event<> cupRefreshEvent;
};

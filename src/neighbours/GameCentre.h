#pragma once
#include "neighbours/Unanswered.h"

// The game centre of the store that the game came from. It is told that the player has agreed to the terms, and logs in
// silently; nothing in the game depends on it.
class GameCentre {
public:
    virtual ~GameCentre() = default;

    virtual void Init() { the<Unanswered>().note("Init"); }  // as soon as the game runs
    virtual void OnUserAgreed() { the<Unanswered>().note("OnUserAgreed"); }
    virtual void OnStartLogin() { the<Unanswered>().note("OnStartLogin"); }
};

#pragma once
#include "engine/prelude.h"

// The game centre of the store that the game came from. It is told that the player has agreed to the terms,
// and logs in silently; nothing in the game depends on it.
class GameCentre {
public:
    virtual ~GameCentre() = default;

    virtual void Init() = 0;  // as soon as the game runs
    virtual void OnUserAgreed() = 0;
    virtual void OnStartLogin() = 0;
};

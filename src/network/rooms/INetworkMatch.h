#pragma once
#include "engine/prelude.h"

#include <vector>

// The networked match as the room manager drives it. All this is only called on the host, who tells others.

// A player's fighter.
class INetworkFighter {
public:
    virtual ~INetworkFighter() = default;
    virtual int playerIndex() const = 0;         // the place in the room of whom he belongs to
    virtual void setPlayerIndex(int index) = 0;  // before others hear of him
};

// What sets up the rounds, on the scene's "Game MANAGER".
class INetworkGameBegin {
public:
    virtual ~INetworkGameBegin() = default;
    virtual void startMatch(const std::vector<Ref<INetworkFighter>>& playerRoots) = 0;  // by their index
    virtual void startNextRound() = 0;
    // On this device only: the other player has stopped the match.
    virtual void SetNetworkPauseMaskActive(bool active) = 0;
};

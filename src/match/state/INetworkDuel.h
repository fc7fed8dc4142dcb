#pragma once
#include "engine/prelude.h"

// The duel over the local network as pages see it. Whoever manages the rooms puts himself into
// `the<NetworkDuels>().running` for as long as network play is on; without him pages do what they do in a
// duel on one device.
class INetworkDuel {
public:
    virtual ~INetworkDuel() = default;
    // This player has declared himself ready, and may not change anything now; with `showTips` he is told so.
    virtual bool NetworkPlayerIsReady(bool showTips) const = 0;
    virtual bool isHost() const = 0;
    virtual void OnRoomBackHome() = 0;  // leaves the match, or the room
};

struct NetworkDuels {
    Ref<INetworkDuel> running;

    INetworkDuel* chosen() const;  // nothing while another mode is on the blackboard
    bool isGuest() const { return running && !running->isHost(); }
    // He may not change anything now, and has been told so.
    bool isPlayerReady() const { return running && running->NetworkPlayerIsReady(true); }
};

#pragma once
#include "engine/prelude.h"

// The duel over the local network as pages see it. Whoever manages the rooms puts himself into `the<NetworkDuels>().running` for as long as
// network play is on; without him pages do what they do in a duel on one device.
class INetworkDuel {
public:
    virtual ~INetworkDuel() = default;
    // A match is being played, so its clock is the host's: pages ask for a pause and don't stop the clock themselves.
    virtual bool IsUseCommodTimeScale() const = 0;
    virtual void CmdPauseGame() = 0;
    virtual void CmdResumeGame() = 0;
    // This player has declared himself ready, and may not change anything now; with `showTips` he is told so.
    virtual bool NetworkPlayerIsReady(bool showTips) const = 0;
    virtual bool isHost() const = 0;
    virtual void OnRoomBackHome() = 0;  // leaves the match, or the room
};

struct NetworkDuels {
    Ref<INetworkDuel> running;

    INetworkDuel* chosen() const;        // nothing while another mode is on the blackboard
    INetworkDuel* ownerOfClock() const;  // nothing where the clock is this device's own
    bool isGuest() const { return running && !running->isHost(); }
    // He may not change anything now, and has been told so.
    bool isPlayerReady() const { return running && running->NetworkPlayerIsReady(true); }
};

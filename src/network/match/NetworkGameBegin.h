#pragma once
#include "match/round/GameBegin.h"
#include "network/match/Twin.h"
#include "network/rooms/INetworkMatch.h"

class NetworkPlayerRoot;

// The networked side of what sets up the rounds, on "Game MANAGER" of the scene "NetworkDuel". The room
// manager on the host starts each round, and then every device sets up its part: the host also brings the map
// and the weapons, which appear on the other one by themselves.
class NetworkGameBegin : public TwinOf<GameBegin>, public INetworkGameBegin {
public:
    void describe(Fields& f) override { f("objNetworkPauseMask", objNetworkPauseMask)("_curtain", _curtain); }
    void wire(Wire& w) override;
    void created() override;
    void frame() override;

    void startMatch(const std::vector<Ref<INetworkFighter>>& playerRoots) override;
    void startNextRound() override;
    void SetNetworkPauseMaskActive(bool active) override;

private:
    void RpcGameStart(const std::vector<Ref<NetworkPlayerRoot>>& playerRoots);
    void RpcGameReset();

    Ref<Object> objNetworkPauseMask;  // seen while the other player has stopped the match
    Ref<Object> _curtain;             // until the match has come to this device
};

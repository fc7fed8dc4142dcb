#include "network/match/NetworkGameBegin.h"

#include "engine/network/Network.h"
#include "engine/object/World.h"
#include "engine/time/Calls.h"
#include "match/fighter/GamingPlayerManager.h"
#include "network/match/NetworkPlayerRoot.h"
#include "network/rooms/NetworkDuelGameManager.h"
#include "network/rooms/NetworkDuelRoomManager.h"

#include <algorithm>

namespace {
const Online<GameBegin, NetworkGameBegin> online("NetworkGameBegin", {{"ResetPlayerRigbody", ""}});
constexpr float untilOldWeaponsAreGone = 0.5f;  // seconds; from the joiner a message removes them
}  // namespace

void NetworkGameBegin::wire(Wire& w) {
    TwinOf::wire(w);
    w.call("RpcGameStart", &NetworkGameBegin::RpcGameStart)
        .call("RpcGameReset", &NetworkGameBegin::RpcGameReset);
}

void NetworkGameBegin::created() {
    local().nextRoundWanted = [] {
        if (NetworkDuelRoomManager* rooms = NetworkDuelRoomManager::instance()) rooms->ResetScene();
    };
}

// The map comes last.
void NetworkGameBegin::frame() {
    const auto isMap = [](const Object* it) { return it->get<MapReset>(); };
    if (_curtain && std::ranges::any_of(the<World>().roots(), isMap)) _curtain->destroy();
}

// ---- on the host

void NetworkGameBegin::startMatch(const std::vector<Ref<INetworkFighter>>& playerRoots) {
    std::vector<Ref<NetworkPlayerRoot>> fighters;
    for (const Ref<INetworkFighter>& fighter : playerRoots)
        fighters.emplace_back(dynamic_cast<NetworkPlayerRoot*>(fighter.get()));
    call(&NetworkGameBegin::RpcGameStart, fighters);
}

void NetworkGameBegin::startNextRound() {
    call(&NetworkGameBegin::RpcGameReset);
}

// ---- on every device

void NetworkGameBegin::RpcGameStart(const std::vector<Ref<NetworkPlayerRoot>>& playerRoots) {
    if (playerRoots.size() != 2)
        return logError("a match over the network needs two fighters, not {}", playerRoots.size());
    std::vector<Ref<PlayerRoot>> fighters;
    for (const Ref<NetworkPlayerRoot>& fighter : playerRoots) fighters.emplace_back(&fighter->local());
    local().setFighters(fighters);
    local().startFirstRound();
}

// Everybody stands elsewhere now. Others hear of that a moment after they have begun the round; until then
// who has fallen would lie where he fell.
void NetworkGameBegin::RpcGameReset() {
    const std::vector<Ref<PlayerRoot>>& fighters = object().get<GamingPlayerManager>()->playerRoots;
    std::vector<Ref<PlayerRoot>> fallen = fighters;
    std::erase_if(fallen, [](const Ref<PlayerRoot>& fighter) { return fighter->object().isShown(); });
    local().startNextRound();
    if (isServer())
        for (const Ref<PlayerRoot>& fighter : fighters) the<Network>().placeAtOnce(fighter->object());
    else
        for (const Ref<PlayerRoot>& fighter : fallen) fighter->ResetLocalPositionAndRotate();
    after(untilOldWeaponsAreGone, this, [] { NetworkDuelGameManager::GetInstance().WithdrawOldWeapons(); });
}

void NetworkGameBegin::SetNetworkPauseMaskActive(bool active) {
    if (objNetworkPauseMask) objNetworkPauseMask->show(active);
}

#include "match/state/INetworkDuel.h"

#include "match/state/GameManager.h"

INetworkDuel* NetworkDuels::chosen() const {
    const Ref<GameManager>& match = GameManager::Instance();
    return match && match->duelType == Duel::DuelType::NetworkTwo ? running.get() : nullptr;
}

INetworkDuel* NetworkDuels::ownerOfClock() const {
    INetworkDuel* const network = chosen();
    return network && network->IsUseCommodTimeScale() ? network : nullptr;
}

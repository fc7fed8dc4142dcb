#include "match/state/INetworkDuel.h"

#include "match/state/GameManager.h"

INetworkDuel* NetworkDuels::chosen() const {
    const Ref<GameManager>& match = GameManager::Instance();
    return match && match->duelType == Duel::DuelType::NetworkTwo ? running.get() : nullptr;
}

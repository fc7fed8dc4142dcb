#include "screens/toolbar/ForTeams.h"

#include "match/state/GameManager.h"

namespace {
const Registered<ForTeams> registered("ForTeams");
}

void ForTeams::enabled() {
    const Ref<GameManager>& match = GameManager::Instance();
    const bool isTeams = match && match->duelType == Duel::DuelType::TeamBattle;
    _teams->show(isTeams);
    _others->show(!isTeams);
}

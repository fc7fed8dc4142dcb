#include "match/fighter/Pilot.h"

#include "match/controls/TwoHandController.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"

using Duel::DuelType;

void Pilot::settle(int playerIndex) {
    gameManager = GameManager::Instance();
    _curdDuelType = gameManager->duelType;
    const bool first = playerIndex == 0;
    if (_curdDuelType != DuelType::TeamBattle) {
        isTeamBattleOnlyPlayer = true;
        isGameOnlyOnePlayer = first;
        AI = gameManager->isOnePlayer && !first && _curdDuelType != DuelType::NetworkTwo;
        return;
    }
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    AI = teams.IsAIPlayer(playerIndex);
    isTeamBattleOnlyPlayer = !AI && teams.OnlyOnePlayer();
    isGameOnlyOnePlayer = !AI && (isTeamBattleOnlyPlayer || first);
}

void Pilot::take(IJoystick& stick) {
    AI = false;
    leftJoystick = rightJoystick = &stick;
}

bool Pilot::ControllerByLeft() const {
    if (_curdDuelType == DuelType::Two) return isGameOnlyOnePlayer;
    if (_curdDuelType == DuelType::TeamBattle && !isTeamBattleOnlyPlayer) return isGameOnlyOnePlayer;
    return gameManager->LeftUser;
}

bool Pilot::mayUseButtons() const {
    return hasButtons.value_or(!AI && _curdDuelType != DuelType::Two && isTeamBattleOnlyPlayer);
}

bool Pilot::usesButtons() const {
    return hasButtons.value_or(TwoHandController::GetInstance().isTwoHand && mayUseButtons());
}

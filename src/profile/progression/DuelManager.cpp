#include "profile/progression/DuelManager.h"

#include "profile/progression/ChapterManager.h"
#include "profile/store/UserDataManager.h"

namespace Duel {

void DuelManager::startDuel(DuelType type) {
    duelType = type;
    duelState = DuelState::DUELING;
}

void DuelManager::endRound() {
    const bool counts = duelType == DuelType::One || duelType == DuelType::Two ||
                        duelType == DuelType::Rank || duelType == DuelType::Level;
    if (counts) countRound();
    UserDataManager::GetInstance().SaveDuelSaveData();
    if (_newcomerRounds <= 3) ++_newcomerRounds;
}

void DuelManager::endDuel() {
    duelState = DuelState::NOT_STARTED;
    if (duelType == DuelType::Level) Level::ChapterManager::getInstance().endChapter();
}

void DuelManager::interruptDuel() {
    if (duelState == DuelState::DUELING && _newcomerRounds <= 10) ++_newcomerRounds;
    endDuel();
    countRound();
    UserDataManager::GetInstance().SaveDuelSaveData();
}

// What is neither ranked nor a chapter is for fun.
void DuelManager::countRound() {
    DuelSaveData& rounds = *UserDataManager::GetInstance().duelSaveData;
    const bool forFun = duelType != DuelType::Rank && duelType != DuelType::Level;
    countUp(duelType == DuelType::Rank ? rounds.rankRounds : forFun ? rounds.funRounds : rounds.levelRounds);
    if (forFun) onFunPatternRoundEnd(rounds.funRounds);
}

}  // namespace Duel

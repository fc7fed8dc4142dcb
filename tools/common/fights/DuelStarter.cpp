#include "common/fights/DuelStarter.h"

#include "engine/object/World.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;

namespace {

GameManager::PageType pageOf(DuelType type) {
    if (type == DuelType::Level) return GameManager::PageType::LEVEL_PATTERN_PAGE;
    return type == DuelType::Rank ? GameManager::PageType::RANK_PATTERN_PAGE
                                  : GameManager::PageType::FUN_PATTERN_PAGE;
}

Duel::IDuelData& chosenFor(DuelType type) {
    Common::SettingSaveData& settings = *UserDataManager::GetInstance().settingSaveData;
    switch (type) {
        case DuelType::Two: return settings.twoPlayerFunDuelData;
        case DuelType::Rank: return settings.rankDuelData;
        case DuelType::Level: return settings.levelDuelData;
        case DuelType::TeamBattle: return *TeamBattleManager::GetInstance().teamBattleDuelData;
        default: return settings.funDuelData;
    }
}

}  // namespace

void startDuel(DuelType type) {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    if (type == DuelType::TeamBattle && !teams.CheckGameStart()) return;
    teams.ResetVictoryData();
    GameManager& match = *GameManager::Instance();
    match.duelType = type;
    match.duelData = &chosenFor(type);
    match.backPageType = pageOf(type);
    if (type == DuelType::Rank) {
        match.rankSet();
        Rank::RankManager::getInstance().gameStart();
    }
    match.startDuel();
    the<World>().load("duel");
}

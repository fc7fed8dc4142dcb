#include "common/fights/DuelStarter.h"

#include "engine/object/World.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "profile/ranked/RankManager.h"

using Duel::DuelType;

namespace {

GameManager::PageType pageOf(DuelType type) {
    if (type == DuelType::Level) return GameManager::PageType::LEVEL_PATTERN_PAGE;
    return type == DuelType::Rank ? GameManager::PageType::RANK_PATTERN_PAGE
                                  : GameManager::PageType::FUN_PATTERN_PAGE;
}

}  // namespace

void startDuel(DuelType type) {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    if (type == DuelType::TeamBattle && !teams.CheckGameStart()) return;
    teams.ResetVictoryData();
    GameManager& match = *GameManager::Instance();
    match.duelType = type;
    match.duelData = nullptr;
    match.backPageType = pageOf(type);
    if (type == DuelType::Rank) {
        match.rankSet();
        Rank::RankManager::getInstance().gameStart();
    }
    match.startDuel();
    the<World>().load("duel");
}

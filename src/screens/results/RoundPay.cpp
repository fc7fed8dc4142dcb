#include "screens/results/RoundPay.h"

#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/RoundReward.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/GradeUpRewardManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"

using Duel::DuelType;

namespace {

// For the round that the blackboard describes. Computers among themselves earn nothing.
RoundReward earned(bool isWin) {
    const GameManager& match = *GameManager::Instance();
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    switch (match.duelType) {
        case DuelType::One: return RoundReward::againstComputer(match.AiLevel, isWin);
        case DuelType::Two: return RoundReward::ofTwoPlayers();
        case DuelType::NetworkTwo: return RoundReward::overNetwork();
        case DuelType::Rank:
            return RoundReward::ranked(Rank::RankManager::getInstance().getCurrRank(), isWin);
        case DuelType::Level:
            return RoundReward::ofLevel(Level::ChapterManager::getInstance().chosenChapter(), isWin);
        case DuelType::TeamBattle:
            return teams.countHumans() > 0 ? RoundReward::ofTeams(teams.fallenComputers()) : RoundReward{};
        case DuelType::Lead: break;
    }
    return {};
}

}  // namespace

void RoundPay::pay(bool isWin) {
    const DuelType type = GameManager::Instance()->duelType;
    const Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    RoundReward reward = earned(isWin);
    RoundPay& paid = the<RoundPay>() = {};
    paid.before = GradeBar::Standing::now();
    paid.gold = reward.gold;
    paid.trophies = reward.trophies;
    paid.isOffline = grade.IsOffline();
    if (paid.isOffline && type != DuelType::Level) StatUtilEvent::OnEventOffLine();

    Game::GradeUpRewardManager& bonus = Game::GradeUpRewardManager::GetInstance();
    const bool canDouble = type != DuelType::Rank && type != DuelType::Level && paid.gold > 0;
    if (canDouble && !bonus.IsEmpty()) reward.gold = paid.doubled = bonus.OnReward(paid.gold);
    paid.experience = reward.give();
    paid.isNewGrade = paid.experience > 0 && grade.IsUpgrade && !grade.IsMax();
    paid.after = GradeBar::Standing::now();
}

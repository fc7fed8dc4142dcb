#include "profile/economy/RoundReward.h"

#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/RewardConfig.h"
#include "profile/progression/AILevelUtil.h"
#include "profile/ranked/RankManager.h"

namespace Gold {

namespace {
constexpr int comfort = 1;  // for a lost one
constexpr int forNetworkDuel = 3;

int goldForComputer(int aiLevel) {
    const RewardConfig& rewards = ConfigsManager::getInstance().GetRewardConfig();
    switch (Game::AILevelUtil::GetAILevelType(aiLevel)) {
        case Game::AILevel::Easy: return rewards.easyAIGold;
        case Game::AILevel::Medium: return rewards.nomalAIGold;
        case Game::AILevel::Hard: break;
    }
    return rewards.hardAIGold;
}

}  // namespace

int goldForFallen(int aiLevel) {
    const int share = ConfigsManager::getInstance().GetRewardConfig().fallenForOneDuel;
    return goldForComputer(aiLevel) / std::max(share, 1);
}

int goldForRound(Duel::DuelType type, int aiLevel, bool isWon) {
    ConfigsManager& tables = ConfigsManager::getInstance();
    switch (type) {
        case Duel::DuelType::One: return isWon ? goldForComputer(aiLevel) : comfort;
        case Duel::DuelType::Two: return tables.GetRewardConfig().twoPlayerBattleGold;
        case Duel::DuelType::NetworkTwo: return forNetworkDuel;
        case Duel::DuelType::Rank:
            if (!isWon) return comfort;
            return tables.GetDivisionConfig()
                .getDivision(Rank::RankManager::getInstance().getCurrRank())
                .rewardGold;
        case Duel::DuelType::Lead:
        case Duel::DuelType::Level:
        case Duel::DuelType::TeamBattle: break;
    }
    return 0;
}

}  // namespace Gold

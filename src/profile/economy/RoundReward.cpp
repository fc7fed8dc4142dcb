#include "profile/economy/RoundReward.h"

#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/config/RewardConfig.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/AILevelUtil.h"
#include "profile/progression/CupManager.h"
#include "profile/progression/PlayerGradeManager.h"

using Game::PlayerGradeManager;

namespace {

constexpr int comfort = 1, forNetworkDuel = 3;  // gold

const RewardConfig& table() {
    return ConfigsManager::getInstance().GetRewardConfig();
}

int goldForComputer(int aiLevel) {
    switch (Game::AILevelUtil::GetAILevelType(aiLevel)) {
        case Game::AILevel::Easy: return table().easyAIGold;
        case Game::AILevel::Medium: return table().nomalAIGold;
        case Game::AILevel::Hard: break;
    }
    return table().hardAIGold;
}

RoundReward ifOnline(const RoundReward& reward) {
    return PlayerGradeManager::GetInstance().IsOffline() ? RoundReward{} : reward;
}

RoundReward won(int gold) {
    return ifOnline({.gold = gold, .fights = 1, .isWon = true});
}

RoundReward lost() {
    return ifOnline({.gold = comfort, .fights = 1});
}

}  // namespace

RoundReward RoundReward::againstComputer(int aiLevel, bool isWon) {
    return isWon ? won(goldForComputer(aiLevel)) : lost();
}

RoundReward RoundReward::ofTwoPlayers() {
    return won(table().twoPlayerBattleGold);
}

RoundReward RoundReward::overNetwork() {
    return won(forNetworkDuel);
}

RoundReward RoundReward::ranked(int division, bool isWon) {
    if (!isWon) return lost();
    return won(ConfigsManager::getInstance().GetDivisionConfig().getDivision(division).rewardGold);
}

RoundReward RoundReward::ofTeams(const std::vector<int>& fallen) {
    if (fallen.empty()) return lost();
    RoundReward reward{.fights = static_cast<int>(fallen.size()), .isWon = true};
    for (const int aiLevel : fallen)
        reward.gold += goldForComputer(aiLevel) / std::max(table().fallenForOneDuel, 1);
    return ifOnline(reward);
}

RoundReward RoundReward::ofLevel(const ChapterConfig::Chapter& chapter, bool isWon) {
    if (!isWon) return {};
    RoundReward reward{.fights = 1, .isWon = true};
    if (PlayerGradeManager::GetInstance().IsOffline()) return reward;
    reward.gold = chapter.rewardGold;
    reward.trophies = chapter.rewardCup;
    return reward;
}

int RoundReward::give() const {
    if (gold > 0) Gold::GoldManager::getInstance().addGold(gold);
    if (trophies > 0) CupManager::getInstance().AddCup(trophies);
    if (fights == 0) return 0;
    PlayerGradeManager& grade = PlayerGradeManager::GetInstance();
    const int experience = fights * grade.GetAddExp(isWon);
    grade.OnUpgrade(experience);
    return experience;
}

#include "screens/results/RoundGain.h"

#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "profile/economy/RoundReward.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/campaign/ChapterRun.h"

#include <algorithm>

using Duel::DuelType;
using Game::PlayerGradeManager;

namespace {

// Gold and experience for each computer that is out, whichever side it was on, and a little when there is none. Computers among
// themselves earn nothing.
RoundGain ofTeams() {
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    RoundGain gain;
    int beaten = 0;
    bool isHumanHere = false;
    for (size_t i = 0; i < teams.duelTeamPlayerDatas.size(); ++i) {
        const TeamPlayerData& fighter = teams.duelTeamPlayerDatas[i];
        if (!fighter.isActive) continue;
        isHumanHere |= fighter.isHuman();
        const auto& left = teams.surviveTeamPlayer;
        const bool stands = std::find(left.begin(), left.end(), static_cast<int>(i)) != left.end();
        if (fighter.isHuman() || stands) continue;
        gain.gold += Gold::goldForFallen(fighter.aiLevel);
        ++beaten;
    }
    if (!isHumanHere) return {};
    if (beaten == 0) return {.gold = 1, .experience = 1};
    gain.experience = beaten * PlayerGradeManager::GetInstance().GetAddExp(true);
    return gain;
}

RoundGain ofLevel(bool isWin) {
    if (!isWin) return {};
    const PlayerGradeManager& grade = PlayerGradeManager::GetInstance();
    const int experience = grade.GetAddExp(true);
    if (grade.IsOffline()) return {.experience = experience};
    const ChapterConfig::Chapter& chapter = ChapterRun::chapter();
    return {.gold = chapter.rewardGold, .trophies = chapter.rewardCup, .experience = experience};
}

}  // namespace

RoundGain RoundGain::of(bool isWin) {
    const GameManager& match = *GameManager::Instance();
    const DuelType type = match.duelType;
    if (type == DuelType::Level) return ofLevel(isWin);
    if (type == DuelType::Lead || PlayerGradeManager::GetInstance().IsOffline()) return {};
    if (type == DuelType::TeamBattle) return ofTeams();
    const bool countsAsWin = isWin || type == DuelType::NetworkTwo;
    return {.gold = Gold::goldForRound(type, match.AiLevel, isWin),
            .experience = PlayerGradeManager::GetInstance().GetAddExp(countsAsWin)};
}

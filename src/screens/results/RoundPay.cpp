#include "screens/results/RoundPay.h"

#include "match/state/GameManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/CupManager.h"
#include "profile/progression/GradeUpRewardManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/results/RoundGain.h"

using Duel::DuelType;

void RoundPay::pay(bool isWin) {
    const DuelType type = GameManager::Instance()->duelType;
    Game::PlayerGradeManager& grade = Game::PlayerGradeManager::GetInstance();
    const RoundGain gain = RoundGain::of(isWin);
    RoundPay& paid = the<RoundPay>() = {};
    paid.before = GradeBar::Standing::now();
    paid.gold = gain.gold;
    paid.trophies = gain.trophies;
    paid.experience = gain.experience;
    paid.isOffline = grade.IsOffline();
    if (paid.isOffline && type != DuelType::Level) StatUtilEvent::OnEventOffLine();

    Game::GradeUpRewardManager& bonus = Game::GradeUpRewardManager::GetInstance();
    const bool canDouble = type != DuelType::Rank && type != DuelType::Level && paid.gold > 0;
    if (canDouble && !bonus.IsEmpty()) paid.doubled = bonus.OnReward(paid.gold);
    if (paid.gold > 0) Gold::GoldManager::getInstance().addGold(std::max(paid.gold, paid.doubled));
    if (paid.trophies > 0) CupManager::getInstance().AddCup(paid.trophies);
    if (paid.experience > 0) paid.isNewGrade = grade.OnUpgrade(paid.experience) && !grade.IsMax();
    paid.after = GradeBar::Standing::now();
}

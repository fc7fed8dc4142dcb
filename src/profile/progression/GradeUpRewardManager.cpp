#include "profile/progression/GradeUpRewardManager.h"

#include "neighbours/Neighbours.h"
#include "profile/economy/GoldManager.h"
#include "profile/economy/ItemManager.h"

namespace Game {

void GradeUpRewardManager::OnCosetFlag(FirstCostType type, int id) {
    if (_costFlag != 0) return;
    _costFlag = 1;
    analytics().OnEventFirstCost(static_cast<int>(type), id);
}

int GradeUpRewardManager::OnReward(int curRewrd) {
    --_curRewardCount;
    return curRewrd * 2;
}

void GradeUpRewardManager::AddGoldReward() {
    Gold::GoldManager::getInstance().addGold(goldForVideo);
    Item::ItemManager::getInstance().OnShowWithGold(goldForVideo, [] { screens().EndResultPage(); });
}

void GradeUpRewardManager::handleRewardAccept() {
    AddGoldReward();
    analytics().OnEventPlayGradeUpReward(IsAutoAds ? 2 : 1);
    OnViewDestory();
}

void GradeUpRewardManager::handleRewardFailAccept() {
    screens().EndResultPage();
    OnViewDestory();
}

void GradeUpRewardManager::OnViewDestory() {
    adverts().onAdRewarded.remove(this, &GradeUpRewardManager::handleRewardAccept);
    adverts().onAdRewardFail.remove(this, &GradeUpRewardManager::handleRewardFailAccept);
}

}  // namespace Game

#include "screens/ranked/DivisionRewardItemCtrl.h"

#include "engine/assets/Style.h"
#include "engine/widgets/Image.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/DivisionConfig.h"
#include "profile/economy/ItemManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/ranked/RankManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/OfflineDialogCtrl.h"
#include "screens/framework/UIHandler.h"
#include "screens/results/RankInfo.h"
#include "screens/results/TierBadge.h"

using Item::ItemManager;
using Rank::RankManager;

namespace {

const Registered<UI::RankUI::DivisionRewardItemCtrl> registered("DivisionRewardItemCtrl");

constexpr int goldItem = 1, goldKeyItem = 3;
constexpr Color greyWords{0.56078f, 0.56078f, 0.56078f}, brownOutline{0.454902f, 0.09804f, 0};
constexpr float outlineWidth = 3;

}  // namespace

namespace UI::RankUI {

void DivisionRewardItemCtrl::describe(Fields& f) {
    f("divisionIcon", divisionIcon)("divisionName", divisionName)("_txtPoints", _txtPoints)("_stars", _stars);
    f("items", items)("receiveBtn", receiveBtn)("receivedImg", receivedImg)("txtReceiveBtn", txtReceiveBtn);
    f.operation("receive", &DivisionRewardItemCtrl::receive);
}

void DivisionRewardItemCtrl::init(const DivisionRewardConfig::DivisionReward& reward) {
    this->reward = reward;
    const auto& division = ConfigsManager::getInstance().GetDivisionConfig().getDivision(reward.divisionId);
    divisionIcon->show(division.idDivision);
    divisionName->setKey(division.title);
    _txtPoints->setKey("Division/MaxScoreTip", division.min);
    RankInfo::showStars(_stars, RankInfo::starsOf(division.id));
    showItem(goldKeyItem, reward.rewardGoldKeys);
    showItem(goldItem, reward.rewardGold);
    updateReceiveButton();
}

void DivisionRewardItemCtrl::showItem(int id, int count) {
    ItemManager& all = ItemManager::getInstance();
    if (count > 0) all.OnCreateItem(items, all.GetItemData(ItemManager::Type::Item, id, count), false);
}

bool DivisionRewardItemCtrl::canBeTaken() const {
    return RankManager::getInstance().canReveiveReward(reward.id);
}

bool DivisionRewardItemCtrl::isTaken() const {
    return RankManager::getInstance().hasReceivedReward(reward.id);
}

void DivisionRewardItemCtrl::updateReceiveButton() {
    receiveBtn->object().show(!isTaken());
    receivedImg->show(isTaken());
    const bool can = canBeTaken();
    receiveBtn->interactable = can;
    receiveBtn->object().get<Image>()->color = *the<Style>().color(can ? "accent" : "paper");
    txtReceiveBtn->color = can ? Color() : greyWords;
    txtReceiveBtn->outline = can ? outlineWidth : 0;
    txtReceiveBtn->outlineColor = brownOutline;
}

void DivisionRewardItemCtrl::receive() {
    if (Game::PlayerGradeManager::GetInstance().IsOffline())
        return OfflineDialogCtrl::Show(UIHandler::toast());
    Common::Effect::rebound(&receiveBtn->object(), [this] {
        if (!counts() || !canBeTaken()) return;  // another finger has closed the dialog
        RankManager::getInstance().receiveReward(reward.id);
        updateReceiveButton();
        showGetDialog();
    });
}

void DivisionRewardItemCtrl::showGetDialog() const {
    ItemManager::getInstance().OnShowWithGold(reward.rewardGold, {});
}

}  // namespace UI::RankUI

#include "screens/ranked/RankPatternPageCtrl.h"

#include "engine/widgets/Toggle.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/ConfigsManager.h"
#include "profile/config/SystemConfig.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/WeaponAndSkinPack.h"
#include "screens/collections/WeaponPackView.h"
#include "screens/framework/Effect.h"
#include "screens/showcase/PlayerShowCtrl.h"

using Duel::DuelType;
using Rank::RankManager;

namespace {

const Registered<UI::MainUI::RankPatternPageCtrl> registered("RankPatternPageCtrl");

constexpr int surprise = 0;  // as a weapon

UserDataManager& profile() {
    return UserDataManager::GetInstance();
}

Duel::RankPatternDuelData& duelData() {
    return profile().settingSaveData->rankDuelData;
}

bool hasEnoughWeapons() {
    return std::ssize(profile().duelWeaponList()) >=
           ConfigsManager::getInstance().GetSystemConfig().divisionWeaponLimit;
}

}  // namespace

namespace UI::MainUI {

void RankPatternPageCtrl::describe(Fields& f) {
    f("player1ShowCtrl", player1ShowCtrl)("rewardBtn", rewardBtn)("rewardDialog", rewardDialog);
    f("weaponAndSkinPack", weaponAndSkinPack)("_objBtnTip", _objBtnTip);
    f.operation("chooseSkinEvent", &RankPatternPageCtrl::chooseSkinEvent);
    f.operation("openReward", &RankPatternPageCtrl::openReward).operation("go", &RankPatternPageCtrl::go);
}

// The colour is kept with whatever saves the settings next.
void RankPatternPageCtrl::created() {
    player1ShowCtrl->setSkinColorChanged([](int color) { duelData().player1Suit.skinIndex = color; });
}

void RankPatternPageCtrl::show() {
    object().show();
    weaponAndSkinPack->duelType = GameManager::Instance()->duelType = DuelType::Rank;
    player1ShowCtrl->show(duelData().player1Suit, surprise);
    weaponAndSkinPack->init(&duelData());
    if (onShowed) onShowed();
}

void RankPatternPageCtrl::CheckRedDot() {
    _objBtnTip->show(RankManager::getInstance().canReveiveReward());
}

void RankPatternPageCtrl::chooseSkinEvent(bool isLeft, int index) {
    if (isLeft) {
        duelData().player1Suit.SetAvatarAndDressIndex(index);
        player1ShowCtrl->wear(duelData().player1Suit);
    }
    profile().settingSaveData.save();
}

void RankPatternPageCtrl::openReward() {
    Common::Effect::rebound(rewardBtn, [this] { rewardDialog->show(); });
}

void RankPatternPageCtrl::go() {
    if (!counts()) return;  // another finger has left the page
    if (!hasEnoughWeapons()) {
        weaponAndSkinPack->weaponPacks.front()->precheckSelectedWeapon();
        return weaponAndSkinPack->pickers.front()->setOn(true);
    }
    StatUtilEvent::reportProgress("rank_start", fmt::format("R_{}", *profile().RankGameCount));
    GameManager& match = *GameManager::Instance();
    match.duelType = DuelType::Rank;
    match.duelData = &duelData();
    match.backPageType = GameManager::PageType::RANK_PATTERN_PAGE;
    match.rankSet();
    match.startDuel();
    RankManager::getInstance().gameStart();
    screens().OnShow("Prefabs/UI/LoadingPage");
}

}  // namespace UI::MainUI

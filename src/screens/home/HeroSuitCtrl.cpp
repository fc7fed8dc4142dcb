#include "screens/home/HeroSuitCtrl.h"

#include "engine/base/Texts.h"
#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/config/AvatarConfig.h"
#include "profile/config/ConfigsManager.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/community/PlayersClub.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"
#include "screens/home/HomeFight.h"
#include "screens/showcase/PlayerSpine.h"

using Pack::PackItemType;
using Pack::Purchase;

namespace {

const Registered<UI::MainUI::HeroSuitCtrl> registered("HeroSuitCtrl");

constexpr float weaponShare = 0.8f;  // of the offers, while both kinds are missing
constexpr int sameColor = -1;

int ownColor() {
    return UserDataManager::GetInstance().settingSaveData->funDuelData.player1Suit.skinIndex;
}

UnlockItemSource wayTo(const Purchase& offer) {
    if (offer.all().isOwned(offer.id)) return UnlockItemSource::DEFAULT;
    if (offer.type == PackItemType::Weapon) return offer.all().source(offer.id);
    const AvatarConfig& suits = ConfigsManager::getInstance().GetAvatarConfig();
    return static_cast<UnlockItemSource>(suits.getAvatar(offer.id).position());
}

}  // namespace

namespace UI::MainUI {

void HeroSuitCtrl::describe(Fields& f) {
    f("_playerSpine", _playerSpine)("_fight", _fight)("_objOffer", _objOffer);
    f("_objGoldBtn", _objGoldBtn)("_objAdsBtn", _objAdsBtn)("_objGoldWeaponBtn", _objGoldWeaponBtn);
    f("_objLevelPassBtn", _objLevelPassBtn)("_objDiscordBtn", _objDiscordBtn);
    f("_objTurnTableBtn", _objTurnTableBtn)("_txtKind", _txtKind)("_txtName", _txtName);
    f("_txtGold", _txtGold)("_txtAds", _txtAds)("_txtGoldWeapon", _txtGoldWeapon);
    f.operation("ShowModel", &HeroSuitCtrl::ShowModel).operation("accept", &HeroSuitCtrl::accept);
    f.operation("acceptByGold", &HeroSuitCtrl::acceptByGold);
    f.operation("AcceptGoldWeapon", &HeroSuitCtrl::AcceptGoldWeapon);
    f.operation("OnGoLevelPassButtonClick", &HeroSuitCtrl::OnGoLevelPassButtonClick);
    f.operation("OnDiscordButtonClick", &HeroSuitCtrl::OnDiscordButtonClick);
    f.operation("OnTurnTable1ButtonClick", &HeroSuitCtrl::OnTurnTable1ButtonClick);
}

// ---- what is on offer

void HeroSuitCtrl::ShowModel() {
    if (!object().isShown()) return;  // the home page asks again when it comes back
    const Skin::SkinManager& skins = Skin::SkinManager::getInstance();
    const Weapon::WeaponManager& weapons = Weapon::WeaponManager::getInstance();
    const bool lacksSkin = !skins.isUnlockAllHeroSkin(), lacksWeapon = !weapons.isUnlcokAllGoldWeapon();
    const int skin = skins.GetRandomUnlockHeroSkin(), weapon = weapons.GetRandomUnlockGoldWeapon();
    _objOffer->show(lacksSkin || lacksWeapon);
    if (!lacksSkin && !lacksWeapon) return dress(skin, weapon);

    const bool offersSkin = lacksSkin && (!lacksWeapon || the<Random>().range(0.0f, 1.0f) > weaponShare);
    _offer.type = offersSkin ? PackItemType::Skin : PackItemType::Weapon;
    _offer.id = offersSkin ? skin : weapon;
    if (!offersSkin) _playerSpine->takeColor(ownColor());
    dress(offersSkin ? skin : 0, offersSkin ? 0 : weapon);
    _txtKind->setKey(offersSkin ? "UI/SkinUnlock" : "UI/WeaponUnlock");
    _txtName->follow([offer = _offer] { return offer.all().name(offer.id); });
    showWay(wayTo(_offer));
    showPrice(" {0}");
}

void HeroSuitCtrl::dress(int skin, int weapon) {
    _playerSpine->SetSkinData(skin, weapon, sameColor);
    _fight->begin(weapon);
}

void HeroSuitCtrl::showWay(UnlockItemSource way) {
    using enum UnlockItemSource;
    _objGoldWeaponBtn->show(!isSkin() && way == GOLD);
    _objGoldBtn->show(isSkin() && (way == GOLD || way == GOLDORVIDEO));
    _objAdsBtn->show(isSkin() && (way == VIDEO || way == GOLDORVIDEO));
    _objDiscordBtn->show(isSkin() && way == REDRRM_CODE);
    _objLevelPassBtn->show(way == LEVEL_PASS || way == ADVANCED_LEVEL_PASS);
    _objTurnTableBtn->show(way == TURNTABLE_ONE);
}

void HeroSuitCtrl::showPrice(const char* pattern) {
    const Pack::Collection& all = _offer.all();
    const int price = all.price(_offer.id), videos = all.videos(_offer.id);
    if (!isSkin()) return _txtGoldWeapon->set(std::to_string(price));
    _txtGold->set(formatText(pattern, price));
    _txtAds->set(formatText("{0}/{1}", videos - all.videosLeft(_offer.id), videos));
}

// ---- here and now. What the player asked for is what he gets, also when another offer is drawn meanwhile.

void HeroSuitCtrl::buy(const Ref<Object>& button) {
    if (!_offer.isAffordable()) return _offer.refuse();
    Common::Effect::rebound(button, [this, purchase = _offer] {
        if (purchase.pay()) showWon(purchase);
    });
}

void HeroSuitCtrl::accept() {
    Common::Effect::rebound(_objAdsBtn, [this, suit = _offer] { watch(suit); });
}

void HeroSuitCtrl::watch(const Purchase& suit) {
    if (suit.all().isOwned(suit.id)) return;
    if (!_video.show("", [this, suit] { handleSkinAccept(suit); })) suit.reportNoVideo();
}

void HeroSuitCtrl::handleSkinAccept(const Purchase& suit) {
    StatUtilEvent::OnEventAdReward(fmt::format("avatar_{}", suit.id));
    if (suit.addVideo()) showWon(suit);
    else showPrice("X{0}");
}

void HeroSuitCtrl::showWon(const Purchase& purchase) {
    const auto offerNext = [showcase = Ref<HeroSuitCtrl>(this)] {
        if (showcase) showcase->ShowModel();
    };
    purchase.showWon(UIHandler::mid(), offerNext, offerNext);
}

// ---- elsewhere

void HeroSuitCtrl::OnGoLevelPassButtonClick() {
    UIHandler::OpenLevelPassView(_offer.all().prize(), _offer.id);
    StatUtilEvent::OnLevelPassShowEvent("pass_show", "5", isSkin() ? 0 : _offer.id, isSkin() ? _offer.id : 0,
                                        0);
}

void HeroSuitCtrl::OnDiscordButtonClick() {
    PlayersClub::openInvite();
}

void HeroSuitCtrl::OnTurnTable1ButtonClick() {
    Pack::Events::wheelOpened(_offer.type, _offer.id, _offer.place);
    UIHandler::ShowTurnTableMainView();
}

}  // namespace UI::MainUI

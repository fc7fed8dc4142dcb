#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"
#include "neighbours/VideoWait.h"
#include "screens/collections/Purchase.h"

class HomeFight;
class PlayerSpine;

namespace UI::MainUI {

// The showcase of the home page: a fighter shows one weapon or suit that the player lacks, and below him
// stands the way to it. Each time the page comes back it is another one. Who has everything sees a suit with
// a weapon, and no offer.
class HeroSuitCtrl : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override { ShowModel(); }
    void ShowModel();
    const Pack::Purchase& offer() const { return _offer; }

    void accept();  // a video for the suit
    void acceptByGold() { buy(_objGoldBtn); }
    void AcceptGoldWeapon() { buy(_objGoldWeaponBtn); }
    void OnGoLevelPassButtonClick();
    void OnDiscordButtonClick();
    void OnTurnTable1ButtonClick();

private:
    bool isSkin() const { return _offer.type == Pack::PackItemType::Skin; }
    void dress(int skin, int weapon);
    void showWay(UnlockItemSource way);
    void showPrice(const char* pattern);
    void buy(const Ref<Object>& button);
    void watch(const Pack::Purchase& suit);
    void handleSkinAccept(const Pack::Purchase& suit);
    void showWon(const Pack::Purchase& purchase);

    Ref<PlayerSpine> _playerSpine;
    Ref<HomeFight> _fight;
    Ref<Object> _objOffer;  // the name and all buttons
    Ref<Object> _objGoldBtn, _objAdsBtn, _objGoldWeaponBtn, _objLevelPassBtn, _objDiscordBtn,
        _objTurnTableBtn;
    Ref<Text> _txtKind, _txtName, _txtGold, _txtAds, _txtGoldWeapon;

    Pack::Purchase _offer{.place = Pack::Events::Place::showcase};
    VideoWait _video;
};

}  // namespace UI::MainUI

#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

class DiscordEntranceCtrl;

namespace UI::MainUI {

class HeroSuitCtrl;

// The first page of the game, which stays below every mode's page. It leads into the modes, and tells which
// ones the player's grade has not opened yet. Its first picture is also the moment when a day of playing is
// counted and the player is told what is new.
class HomePageCtrl : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;

    void Refresh();                // the profile was replaced by that of another device
    static void onPageShow();      // a mode's page opened over it
    void onPageClosed();           // that, or a view, closed
    static void tellViewClosed();  // in any scene
    void rest(bool isCovered);     // below a mode's page nothing here need move or be drawn

    void OnSoloClick();
    void OnTeamClick();
    void OnPKClick();  // on this device or over the network
    void OnNetworkClick();
    void OnTurnTableButtonClick();
    void btnShop();
    void OnNoAdsbuttonClick();
    void OnGiftButtonClick();
    void OnCloseTipClick() { _objControllerTip->hide(); }

private:
    void showModes();
    void RefreshGiftButton();
    static void reopenChapters();
    static void askForName();
    static void showSeasonPass();
    static void makeUpForTrophies();

    Ref<DiscordEntranceCtrl> _discordCtrl;
    Ref<Text> _txtVersion;
    Ref<HeroSuitCtrl> _heroSuitCtrl;
    // On the buttons of what is closed, with a text for the grade.
    Ref<Object> _objLevelLock, _objRankLock, _objTeamLock;
    Ref<Object> _objTurnTableButton, _leaderboardBtn, _objControllerTip;
    Ref<Object> shopBtn, _objNoAdsButton, _objNewUserButton;  // while things are sold for money
};

}  // namespace UI::MainUI

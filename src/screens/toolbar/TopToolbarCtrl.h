#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "match/state/MatchPages.h"
#include "screens/framework/AlertDialog.h"

class LevelPassExp;
class ThingPicture;

// The strip at the top of the home page, of each mode's page and of the match: grade, gold, and the ways home, to the
// settings, the season pass and the profile.
// In a match it also pauses the fight, and has another layout between two rounds. A template has the parts that its place
// needs; each may be missing. On a page it stands two levels below the object that its home button hides.
class TopToolbarCtrl : public Component, public ITopToolbar {
public:
    void describe(Fields& f) override;
    void enabled() override { ChangeExpData(); }
    void firstRun() override;
    void frame() override;

    void ChangeExpData();  // grade, experience and gold as they are now
    void ChangePlayerIcon();
    void refresh(int gold);
    void SetGoldActive(bool active);

    void btnHome();
    void btnSetting();
    void OnClickShop();
    void OnClickPause();
    void OnClickContinue();
    void OnPlayerDataButtonClick();

    void EnterResultModel() override;
    void ExitResultModel() override;

private:
    void showPaused(bool paused);
    void goHome();
    void backHomeCallback();
    static void leaveMatch();
    void showDuelInterruptTips();
    void alertCallback(AlertDialog::AlertSelect answer);
    void NetworkHomeCallback();
    void NetworkAlertCallback(AlertDialog::AlertSelect answer);
    void openSettings();
    void closeControlDialog() const;

    Ref<Object> homeBtn, setting, pauseBtn, continueBtn;
    Ref<Object> _objExp, _objGold, _objEidtor, _objNetworkPing;
    Ref<Object> _objPauseVeil;  // all that a paused match shows besides the bar
    Ref<Text> _txtGrade, _txtGold;
    Ref<Image> _imgExp;
    Ref<LevelPassExp> _levelPassExp;  // in the grade's place while a season runs
    Ref<Object> _objPlayerDataButton;
    Ref<ThingPicture> _playerIcon;
    Ref<Object> _tranBtnGold, _objGoldAdd;  // to the shop, while things are sold for money
    // From the middle of the left or right edge.
    Vec2 _homeInMatch, _homeInResult, _goldInMatch, _goldInResult;
    float _resultDelay = 0;  // seconds until home, grade and gold come with the result page
    int scenceType = 0;      // whose page it is on, for reports: 2 chapters, 3 ranked play
};

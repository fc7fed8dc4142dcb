#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "screens/framework/AlertDialog.h"

class LevelPassExp;
class ThingPicture;

// The strip at the top of the home page, of each mode's page and of the match: grade, gold, and the ways
// home, to the settings, the season pass and the profile. A template has the parts that its place needs; each
// may be missing. On a page it stands two levels below the object that its home button hides. In a match
// `MatchPause` stands beside it.
class TopToolbarCtrl : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override { ChangeExpData(); }
    void firstRun() override;

    void ChangeExpData();  // grade, experience and gold as they are now
    void ChangePlayerIcon();
    void refresh(int gold);
    void SetGoldActive(bool active);

    void btnHome();
    void btnSetting();
    void OnClickShop();
    void OnPlayerDataButtonClick();

private:
    void goHome();
    void backHomeCallback();
    static void leaveMatch();
    void showDuelInterruptTips();
    void alertCallback(AlertDialog::AlertSelect answer);
    void NetworkHomeCallback();
    void NetworkAlertCallback(AlertDialog::AlertSelect answer);
    void openSettings();

    Ref<Object> homeBtn, setting, _objExp, _objGold;
    Ref<Text> _txtGrade, _txtGold;
    Ref<Image> _imgExp;
    Ref<LevelPassExp> _levelPassExp;  // in the grade's place while a season runs
    Ref<Object> _objPlayerDataButton;
    Ref<ThingPicture> _playerIcon;
    Ref<Object> _tranBtnGold, _objGoldAdd;  // to the shop, while things are sold for money
    int scenceType = 0;                     // whose page it is on, for reports: 2 chapters, 3 ranked play
};

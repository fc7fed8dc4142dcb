#pragma once
#include "engine/prelude.h"

#include "engine/widgets/Text.h"

#include <vector>

class CountDownUI;
class PlayerSpine;

// What a wheel has to give and how a spin is paid: the first one is free, others cost gold or, now and then,
// a video. A fighter tries on the prizes. The TurnTableManager draws, grants, and opens the TurnTableView
// over this page.
class TurnTablePage : public Component {
public:
    void describe(Fields& f) override;
    void SetData(int id);

    void OnGoldButtonClick() { press(_transGoldButton, &TurnTablePage::spinForGold); }
    void OnAdsButtonClick();
    void OnFreeButtonClick() { press(_objFreeButton, &TurnTablePage::spinForFree); }
    void OnProbabilityShowButtonClick() { press(_transProbabilityShow, &TurnTablePage::showOdds); }

private:
    void press(const Ref<Object>& button, void (TurnTablePage::*action)());
    void spinForGold();
    void spinForVideo();
    void spinForFree();
    void showOdds();

    void showButtons();
    void SetRewardCountTips();
    void CheckAdsTime();
    void OnAdsTimeOver();
    void showVideoButton(const Object* which);
    void SetPlayerSpine();

    Ref<Object> _transGoldButton, _objFreeButton, _transProbabilityShow;
    Ref<Object> _objAdsButton, _objAdsGreyButton, _objAdsCDButton;  // ready, none loaded, not yet again
    Ref<CountDownUI> _countDownUI;
    Ref<Text> _txtGold, _txtTip;
    Ref<Object> _objAllReward, _transRewardParent;
    Ref<PlayerSpine> _playerSpine;
    Color _nextColor, _otherColor;  // of the gold button, without and beside the free one
    float _spineChangeTime = 8;     // seconds

    int _tableID = 0, _turnTableCost = 0;
    bool _showAds = false;
    std::vector<int> _weaponList, _skinList;
    int _curSpineWeaponID = 0, _curSpineSkinID = 0;
};

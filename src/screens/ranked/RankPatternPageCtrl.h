#pragma once
#include "screens/framework/BasePageCtrl.h"

namespace Pack {
class WeaponAndSkinPack;
}

namespace UI::MainUI {

class PlayerShowCtrl;

// The page of ranked play: the player's fighter, where he stands, the helps, and the rewards of the
// divisions. `go` starts a series, in which each battle draws one of his weapons.
class RankPatternPageCtrl : public Common::BasePageCtrl {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override { CheckRedDot(); }

    void show() override;
    void CheckRedDot();  // a reward waits
    void chooseSkinEvent(bool isLeft, int index);
    void openReward();
    void go();

private:
    Ref<PlayerShowCtrl> player1ShowCtrl;
    Ref<Object> rewardBtn, rewardDialog;
    Ref<Pack::WeaponAndSkinPack> weaponAndSkinPack;
    Ref<Object> _objBtnTip;
};

}  // namespace UI::MainUI

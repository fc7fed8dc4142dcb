#pragma once
#include "screens/framework/BasePageCtrl.h"

class PlayerSpine;
class TeamBattlePlayerUI;
namespace Pack {
class WeaponAndSkinPack;
}

namespace UI::MainUI {

class MapPickerCtrl;

// The page of team battles: four places, two on each side, with the map and the rules between them. The
// boards of a side dress and arm the one who stands in front; a button swaps him with the one behind. Every
// choice is kept at once, by the TeamBattleManager.
class TeamBattlePage : public Common::BasePageCtrl {
public:
    void describe(Fields& f) override;
    void created() override;
    void disabled() override;
    void frame() override;

    void show() override;
    void go();
    void OnPlayerToggleClick(int side);  // 0 left, 1 right
    void chooseWeaponEvent(bool isLeft, int index);
    void chooseSkinEvent(bool isLeft, int index);
    void dressApart();  // team mates who look alike get other suits
    void showRules(bool shown) { _objRules->show(shown); }
    void ResetMapData();

private:
    struct Side {
        Ref<Object> places;          // hidden while a board covers them
        Ref<::PlayerSpine> fitting;  // stands beside the board then, and tries on what is picked
        Ref<Object> skinButton, weaponButton;
        void describe(Fields& f) {
            f("places", places)("fitting", fitting)("skinButton", skinButton)("weaponButton", weaponButton);
        }
    };
    void initUI();
    void SetPlayerStateByIndex(size_t side, float seconds);
    void OnPlayerTyoeChange(int passiveUiPlayerIndex);
    void UpdateSkinUIActive();
    void updateFitting(size_t side);
    void showPlace(int uiPlayerIndex);
    void dress(int uiPlayerIndex, int suit);
    void writeDuel() const;

    Ref<MapPickerCtrl> mapPickerCtrl;
    Side _left, _right;
    std::vector<Ref<TeamBattlePlayerUI>> _teamBattlePlayerUIs;  // by place
    std::vector<Vec2> _playerUIPositions;  // left in front and behind, right in front and behind
    Ref<Pack::WeaponAndSkinPack> weaponAndSkinPack;
    Ref<Object> _objDressApart, _objRules;
};

}  // namespace UI::MainUI

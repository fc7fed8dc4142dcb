#pragma once
#include "profile/progression/DuelType.h"
#include "screens/framework/BasePageCtrl.h"

enum class ControllerType;
class FunPatternPickerCtrl;
struct Suit;
namespace Duel {
struct FunPatternDuelData;
}
namespace Pack {
class WeaponAndSkinPack;
}

namespace UI::MainUI {

class MapPickerCtrl;
class PlayerShowCtrl;

// The page of duels for fun: one player against the computer, or two on this device. It shows both fighters
// with their weapons and suits, and keeps every choice at once in the player's settings, so that it looks the
// same next time. `go` starts the duel with what is seen.
class FunPatternPageCtrl : public Common::BasePageCtrl {
public:
    void describe(Fields& f) override;
    void created() override;
    void disabled() override;

    void show() override;
    void OnShow(Duel::DuelType type);  // One or Two
    void go();

    // ---- choices
    void chooseWeaponEvent(bool isLeft, int index);  // 0: a surprise
    void chooseSkinEvent(bool isLeft, int index);
    void onMapChanged(int mapId);
    void onPatternChanged(bool isSinglePlayer, bool isMirrorMode, bool isLeftCtrl);
    void onSettingChanged(bool isMirrorMode, ControllerType controllerType);
    void ResetMapData();

private:
    void initUI();
    void showOpponent();
    void showPools();
    void initMirror();
    void updateMirror();
    void showMirror(bool isOn);
    bool bothSurprised() const;
    void writeDuel() const;

    Ref<MapPickerCtrl> mapPickerCtrl;
    Ref<PlayerShowCtrl> player1ShowCtrl, player2ShowCtrl;
    Ref<FunPatternPickerCtrl> funPatternPickerCtrl;
    Ref<Pack::WeaponAndSkinPack> weaponAndSkinPack;
    Ref<Object> _objDailyTask;                      // only for one player
    Duel::FunPatternDuelData* _duelData = nullptr;  // one of those in the settings
    Duel::DuelType _duelType = Duel::DuelType::One;
};

}  // namespace UI::MainUI

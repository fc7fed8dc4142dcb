#pragma once
#include "network/rooms/IRoomPage.h"
#include "screens/framework/BasePageCtrl.h"

#include <array>

class NetworkUIGameSettingButton;
namespace engine {
class Text;
}
namespace Duel {
struct NetworkDuelData;
}
namespace Pack {
class WeaponAndSkinPack;
}

namespace UI::MainUI {

class MapPickerCtrl;
class PlayerShowCtrl;

// The room where two players get ready for a duel over the network: the host on the left, on both devices.
// Each chooses for his own fighter; map and rules are the host's. Whatever a player does here goes to the
// host, and is shown when it comes back from him.
class NetworkPatternPageCtrl : public Common::BasePageCtrl, public IRoomPage {
public:
    void describe(Fields& f) override;
    void show() override;
    void go();  // the host starts the match; the other one is ready, or no longer
    void ChooseWeaponEvent(bool isLeft, int index);
    void ChooseSkinEvent(bool isLeft, int index);

    void SetNetworkIsServer(bool server) override;
    void OnInitPlayerUI(const std::vector<NetworkPlayerData>& networkPlayerDatas, int playerIndex, int mapID,
                        const Switches& gameSettingIsOn) override;
    void InitPlayerUIData(const NetworkPlayerData& networkPlayerData) override;
    void ResetPlayer2Data() override;
    void Close() override { object().hide(); }

    void OnPlayerWeaponChange(int playerIndex, int weaponIndex) override;
    void OnPlayerSkinChange(int playerIndex, int dressIndex, int avatarIndex) override;
    void OnPlayerColorChange(int playerIndex, int colorIndex) override;
    void OnPlayerNameChange(int playerIndex, const std::string& newName) override;
    void OnMapIndexChange(int newIndex) override;
    void SetGameSettingButton(GameSettingType type, bool isOn) override;
    void SetPlayerReadyState(int playerIndex, bool isReady) override;
    void OnRoomChangeReadyState(bool allReady) override;

private:
    void showContents(bool shown);
    void chooseMap(int mapId);
    void chooseColor(int colorIndex);
    PlayerShowCtrl& preview(int player) const;
    void showSecondPlayer(bool isThere);
    void showReady(bool isReady);
    Duel::NetworkDuelData& duelData() const;

    std::vector<Ref<Object>> _contents;                   // come when the host has told everything
    Ref<Object> _leftWeaponAndSkin, _rightWeaponAndSkin;  // the tabs of each side
    Ref<Object> _objPlayerTwo, _objNoPlayer2, _objPlayer2Ready;
    Ref<Object> _objStartButton, _objGrayStartButton;
    Ref<Text> _txtStartButton, _txtGrayStartButton;  // the gray one tells the host what he waits for
    Ref<MapPickerCtrl> mapPickerCtrl;
    Ref<PlayerShowCtrl> player1ShowCtrl, player2ShowCtrl;
    Ref<Pack::WeaponAndSkinPack> weaponAndSkinPack;
    std::vector<Ref<NetworkUIGameSettingButton>> networkUIGameSettingButtons;  // gravity, edges, damage
    bool isServer = false;
    bool _hasInit = false;  // the host has told everything
};

}  // namespace UI::MainUI

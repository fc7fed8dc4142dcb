#pragma once
#include "network/rooms/NetworkPlayerData.h"

#include <array>
#include <vector>

enum class GameSettingType;

// The page of a room, as the room manager and the room's players call it: it shows on both devices what the
// host knows. Players are named by their place in the room. What changes before `OnInitPlayerUI` has told
// everything is left out; it will be in there.
class IRoomPage {
public:
    virtual ~IRoomPage() = default;

    virtual void SetNetworkIsServer(bool server) = 0;  // this device has come into a room, or back to it
    using Switches = std::array<bool, 3>;              // of the duel's rules: gravity, edges, damage
    virtual void OnInitPlayerUI(const std::vector<NetworkPlayerData>& networkPlayerDatas, int playerIndex,
                                int mapID, const Switches& gameSettingIsOn) = 0;
    virtual void InitPlayerUIData(const NetworkPlayerData& networkPlayerData) = 0;
    virtual void ResetPlayer2Data() = 0;  // the second player has left
    virtual void Close() = 0;             // this device has left

    virtual void OnPlayerWeaponChange(int playerIndex, int weaponIndex) = 0;
    virtual void OnPlayerSkinChange(int playerIndex, int dressIndex, int avatarIndex) = 0;
    virtual void OnPlayerColorChange(int playerIndex, int colorIndex) = 0;
    virtual void OnPlayerNameChange(int playerIndex, const std::string& newName) = 0;
    virtual void OnMapIndexChange(int newIndex) = 0;
    virtual void SetGameSettingButton(GameSettingType type, bool isOn) = 0;
    virtual void SetPlayerReadyState(int playerIndex, bool isReady) = 0;
    virtual void OnRoomChangeReadyState(bool allReady) = 0;
};

#pragma once
#include "engine/prelude.h"

#include "engine/network/RoomPlayer.h"
#include "network/rooms/NetworkPlayerData.h"

#include <array>
#include <vector>

enum class GameSettingType;
class IRoomPage;

// One player in a room, on both devices; it stays for the match, and for the next visit to the room. It has
// his choices. His own device sends the commands; the host checks each, keeps it, and tells the room's page
// on every device:
//
//     player->command(&NetworkDuelRoomPlayer::CmdChangeWeaponID, 8);
class NetworkDuelRoomPlayer : public RoomPlayer {
public:
    void wire(Wire& w) override;
    void networkStarted() override;

    void CmdPlayerData(const NetworkPlayerData& told);  // all of it, whenever he comes into the room
    void CmdChangeWeaponID(int weaponID);
    void CmdChangeSkinID(int dressIndex, int avatarIndex);
    void CmdChangeColorIndex(int colorIndex);
    void CmdChangePlayerName(const std::string& newName);
    void CmdPlayerRandomList(const std::vector<int>& weaponRandomList,
                             const std::vector<int>& skinRandomList);
    void CmdPauseGame();
    void CmdResumeGame();

    using Weapons = std::array<int, 2>;  // by the player
    using Suits = std::array<int, 6>;    // avatar, dress and colour of both
    // What the host has drawn.
    void RpcDuelRandomData(const Weapons& playerWeaponID, const Suits& playerSuit, int mapid);
    void RpcGameSetting(GameSettingType type, bool isOn);

    NetworkPlayerData data() const;
    void announce();  // his own device tells the host what he chose last

    Synchronised<int> mapIndex;  // only the host's counts

protected:
    void readyChanged(bool old, bool isReady) override;

private:
    void OnPlayerSkinChange(int playerIndex, int dressIndex, int avatarIndex);
    void OnPlayerColorChange(int index, int colorID);
    void RpcSetPlayerUIData(const NetworkPlayerData& networkPlayerData);
    void RpcUIData(const std::vector<NetworkPlayerData>& networkPlayerDatas, int mapID,
                   const std::array<bool, 3>& gameSettingIsOn);
    void RpcSetTimeScale(float timeScale);
    void OnPlayerWeaponIDChange();
    void OnPlayerNameChange();
    void OnMapIndexChange();
    void beUnlike(const NetworkDuelRoomPlayer& other);

    Synchronised<int> playerDressIndex, playerAvatarIndex, playerSkinIndex;
    Synchronised<int> playerWeaponID;
    Synchronised<std::string> playerName;
};

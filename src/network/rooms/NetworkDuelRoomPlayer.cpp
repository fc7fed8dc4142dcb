#include "network/rooms/NetworkDuelRoomPlayer.h"

#include "engine/network/Network.h"
#include "engine/store/Language.h"
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "network/rooms/IRoomPage.h"
#include "network/rooms/NetworkDuelGameManager.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/RoomRules.h"
#include "profile/progression/NetworkDuelData.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>

namespace {

const Registered<NetworkDuelRoomPlayer> registered("NetworkDuelRoomPlayer");

IRoomPage* page() {
    const NetworkDuelRoomManager* room = NetworkDuelRoomManager::instance();
    return room ? room->networkPattern.get() : nullptr;
}

Duel::NetworkDuelData* record() {
    return dynamic_cast<Duel::NetworkDuelData*>(GameManager::Instance()->duelData);
}

bool inMatch() {
    const NetworkDuelRoomManager* room = NetworkDuelRoomManager::instance();
    return room && room->IsUseCommodTimeScale();
}

// The host's choice; a map of another version of the game counts as none.
int savedMap() {
    const int map = UserDataManager::GetInstance().networkDuelData.Map;
    return RoomRules::isMap(map) ? map : 0;
}

void setIf(bool fits, Synchronised<int>& field, int value) {
    if (fits) field = value;
}

}  // namespace

void NetworkDuelRoomPlayer::wire(Wire& w) {
    using Player = NetworkDuelRoomPlayer;
    RoomPlayer::wire(w);
    w.synchronised(playerDressIndex)(playerAvatarIndex)(playerSkinIndex);
    w.synchronised(playerWeaponID, &Player::OnPlayerWeaponIDChange);
    w.synchronised(playerName, &Player::OnPlayerNameChange).synchronised(mapIndex, &Player::OnMapIndexChange);

    w.command("CmdChangeWeaponID", &Player::CmdChangeWeaponID);
    w.command("CmdChangeSkinID", &Player::CmdChangeSkinID);
    w.command("CmdChangeColorIndex", &Player::CmdChangeColorIndex);
    w.command("CmdChangePlayerName", &Player::CmdChangePlayerName);
    w.command("CmdPlayerRandomList", &Player::CmdPlayerRandomList);
    w.command("CmdPlayerData", &Player::CmdPlayerData);
    w.command("CmdPauseGame", &Player::CmdPauseGame).command("CmdResumeGame", &Player::CmdResumeGame);

    w.call("OnPlayerSkinChange", &Player::OnPlayerSkinChange);
    w.call("OnPlayerColorChange", &Player::OnPlayerColorChange, To::notOwner);
    w.call("RpcSetPlayerUIData", &Player::RpcSetPlayerUIData);
    w.call("RpcGameSetting", &Player::RpcGameSetting);
    w.call("RpcSetTimeScale", &Player::RpcSetTimeScale);
    w.call("RpcDuelRandomData", &Player::RpcDuelRandomData, To::notOwner);
    w.call("RpcUIData", &Player::RpcUIData);
}

NetworkPlayerData NetworkDuelRoomPlayer::data() const {
    return {index, playerWeaponID, playerDressIndex, playerAvatarIndex, playerSkinIndex, playerName};
}

// ---- coming into the room

void NetworkDuelRoomPlayer::networkStarted() {
    if (!isOwnedHere() || !page()) return;
    NetworkDuelRoomManager::instance()->selfRoomPlayer = this;
    page()->SetNetworkIsServer(isServer());
    announce();
    if (!isServer()) return;
    mapIndex = savedMap();
    setReady(true);
}

void NetworkDuelRoomPlayer::announce() {
    const UserDataManager& profile = UserDataManager::GetInstance();
    const NetworkDuelSaveData& last = profile.networkDuelData;
    const std::string& name = profile.settingSaveData->name;
    const Suit& suit = *last.PlayerSuit;
    command(&NetworkDuelRoomPlayer::CmdPlayerData,
            {0, last.WeaponID, suit.dressIndex, suit.avatarIndex, suit.skinIndex,
             name.empty() ? the<Language>().text("UI/Player1") : name});
}

void NetworkDuelRoomPlayer::CmdPlayerData(const NetworkPlayerData& told) {
    CmdChangeWeaponID(told.weaponIndex);
    setIf(RoomRules::isSkin(told.dressIndex), playerDressIndex, told.dressIndex);
    setIf(RoomRules::isSkin(told.avatarIndex), playerAvatarIndex, told.avatarIndex);
    setIf(RoomRules::isColor(told.skinIndex), playerSkinIndex, told.skinIndex);
    CmdChangePlayerName(told.playerName);

    const std::vector<RoomPlayer*> room = NetworkDuelRoomManager::instance()->roomSlots();
    std::vector<NetworkPlayerData> everybody;
    for (const RoomPlayer* other : room)
        if (other != this) beUnlike(dynamic_cast<const NetworkDuelRoomPlayer&>(*other));
    for (const RoomPlayer* one : room)
        everybody.push_back(dynamic_cast<const NetworkDuelRoomPlayer&>(*one).data());
    call(&NetworkDuelRoomPlayer::RpcSetPlayerUIData, data());

    GameSettingHelper& rules = GameSettingHelper::Instance();
    const IRoomPage::Switches switches{rules.networkGravity.IsOpen(), rules.networkMap.IsOpen(),
                                       rules.networkHurt.IsOpen()};
    if (owner()) callOne(*owner(), &NetworkDuelRoomPlayer::RpcUIData, everybody, savedMap(), switches);
}

// Whoever comes later takes another colour. Afterwards players may choose what they like.
void NetworkDuelRoomPlayer::beUnlike(const NetworkDuelRoomPlayer& other) {
    constexpr int orange = 5, cyan = 4;
    if (playerSkinIndex == other.playerSkinIndex) playerSkinIndex = playerSkinIndex == cyan ? orange : cyan;
}

void NetworkDuelRoomPlayer::RpcSetPlayerUIData(const NetworkPlayerData& networkPlayerData) {
    if (page()) page()->InitPlayerUIData(networkPlayerData);
}

void NetworkDuelRoomPlayer::RpcUIData(const std::vector<NetworkPlayerData>& networkPlayerDatas, int mapID,
                                      const std::array<bool, 3>& gameSettingIsOn) {
    if (page()) page()->OnInitPlayerUI(networkPlayerDatas, index, mapID, gameSettingIsOn);
}

// ---- choices

void NetworkDuelRoomPlayer::CmdChangeWeaponID(int weaponID) {
    setIf(RoomRules::isWeapon(weaponID), playerWeaponID, weaponID);
}

void NetworkDuelRoomPlayer::CmdChangeSkinID(int dressIndex, int avatarIndex) {
    if (!RoomRules::isSkin(dressIndex) || !RoomRules::isSkin(avatarIndex)) return;
    playerDressIndex = dressIndex;
    playerAvatarIndex = avatarIndex;
    call(&NetworkDuelRoomPlayer::OnPlayerSkinChange, index, dressIndex, avatarIndex);
}

void NetworkDuelRoomPlayer::CmdChangeColorIndex(int colorIndex) {
    if (!RoomRules::isColor(colorIndex)) return;
    playerSkinIndex = colorIndex;
    call(&NetworkDuelRoomPlayer::OnPlayerColorChange, index, colorIndex);
}

void NetworkDuelRoomPlayer::CmdChangePlayerName(const std::string& newName) {
    playerName = RoomRules::nameFor(newName);
}

void NetworkDuelRoomPlayer::CmdPlayerRandomList(const std::vector<int>& weaponRandomList,
                                                const std::vector<int>& skinRandomList) {
    Duel::NetworkDuelData* duel = record();
    if (!duel || index == 0) return;
    duel->player2WeaponRandomList = RoomRules::weaponsOf(weaponRandomList);
    duel->player2SkinRandomList = RoomRules::skinsOf(skinRandomList);
}

void NetworkDuelRoomPlayer::OnPlayerSkinChange(int playerIndex, int dressIndex, int avatarIndex) {
    if (page()) page()->OnPlayerSkinChange(playerIndex, dressIndex, avatarIndex);
}

void NetworkDuelRoomPlayer::OnPlayerColorChange(int playerIndex, int colorID) {
    if (page()) page()->OnPlayerColorChange(playerIndex, colorID);
}

void NetworkDuelRoomPlayer::OnPlayerWeaponIDChange() {
    if (page()) page()->OnPlayerWeaponChange(index, playerWeaponID);
}

void NetworkDuelRoomPlayer::OnPlayerNameChange() {
    if (page()) page()->OnPlayerNameChange(index, playerName);
}

void NetworkDuelRoomPlayer::OnMapIndexChange() {
    if (page()) page()->OnMapIndexChange(mapIndex);
}

void NetworkDuelRoomPlayer::RpcGameSetting(GameSettingType type, bool isOn) {
    if (page()) page()->SetGameSettingButton(type, isOn);
}

void NetworkDuelRoomPlayer::readyChanged(bool, bool isReady) {
    if (page()) page()->SetPlayerReadyState(index, isReady);
}

// ---- the match

void NetworkDuelRoomPlayer::RpcDuelRandomData(const Weapons& playerWeaponID, const Suits& suits, int mapid) {
    Duel::NetworkDuelData* duel = record();
    if (!duel) return;
    NetworkDuelGameManager& templates = NetworkDuelGameManager::GetInstance();
    templates.RegisterMap(duel->duelMapId, mapid);
    templates.RegisterWeapon({playerWeaponID.begin(), playerWeaponID.end()});
    duel->player1DuelWeaponID = playerWeaponID[0];
    duel->player2DuelWeaponID = playerWeaponID[1];
    duel->player1DuelSuit = {suits[0], suits[1], suits[2]};
    duel->player2DuelSuit = {suits[3], suits[4], suits[5]};
    duel->duelMapId = mapid;
}

void NetworkDuelRoomPlayer::CmdPauseGame() {
    if (inMatch()) call(&NetworkDuelRoomPlayer::RpcSetTimeScale, 0);
}

void NetworkDuelRoomPlayer::CmdResumeGame() {
    if (inMatch()) call(&NetworkDuelRoomPlayer::RpcSetTimeScale, 1);
}

void NetworkDuelRoomPlayer::RpcSetTimeScale(float timeScale) {
    if (inMatch() && (timeScale == 0 || timeScale == 1))
        MatchClock::setStandstill(timeScale == 0, isOwnedHere());
}

#include "screens/network/NetworkPatternPageCtrl.h"

#include "engine/widgets/Text.h"
#include "match/state/GameManager.h"
#include "match/state/GameSetting.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/economy/SkinManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/progression/NetworkDuelData.h"
#include "profile/store/UserDataManager.h"
#include "screens/collections/WeaponAndSkinPack.h"
#include "screens/maps/MapPickerCtrl.h"
#include "screens/network/NetworkUIGameSettingButton.h"
#include "screens/showcase/PlayerShowCtrl.h"

namespace {

const Registered<UI::MainUI::NetworkPatternPageCtrl> registered("NetworkPatternPageCtrl");

NetworkDuelSaveData& lastChoices() {
    return UserDataManager::GetInstance().networkDuelData;
}

// This player in the room; nothing when he has just left it, and a button or a dialog comes too late.
NetworkDuelRoomPlayer* self() {
    return NetworkDuelRoomManager::instance()->selfRoomPlayer;
}

template <class Body, class... Values> void tellHost(Body body, const Values&... values) {
    if (self()) self()->command(body, values...);
}

}  // namespace

namespace UI::MainUI {

void NetworkPatternPageCtrl::describe(Fields& f) {
    f("_contents", _contents);
    f("_leftWeaponAndSkin", _leftWeaponAndSkin)("_rightWeaponAndSkin", _rightWeaponAndSkin);
    f("_objPlayerTwo", _objPlayerTwo)("_objNoPlayer2", _objNoPlayer2)("_objPlayer2Ready", _objPlayer2Ready);
    f("_objStartButton", _objStartButton)("_objGrayStartButton", _objGrayStartButton);
    f("_txtStartButton", _txtStartButton)("_txtGrayStartButton", _txtGrayStartButton);
    f("mapPickerCtrl", mapPickerCtrl);
    f("player1ShowCtrl", player1ShowCtrl)("player2ShowCtrl", player2ShowCtrl);
    f("weaponAndSkinPack", weaponAndSkinPack)("networkUIGameSettingButtons", networkUIGameSettingButtons);
    f.operation("go", &NetworkPatternPageCtrl::go);
    f.operation("ChooseWeaponEvent", &NetworkPatternPageCtrl::ChooseWeaponEvent);
    f.operation("ChooseSkinEvent", &NetworkPatternPageCtrl::ChooseSkinEvent);
}

// At once, or a second tap on the way into the room would open another page below it.
void NetworkPatternPageCtrl::show() {
    showContents(false);
    object().show();
    if (onShowed) onShowed();
}

void NetworkPatternPageCtrl::showContents(bool shown) {
    for (const Ref<Object>& part : _contents) part->show(shown);
}

Duel::NetworkDuelData& NetworkPatternPageCtrl::duelData() const {
    return dynamic_cast<Duel::NetworkDuelData&>(*GameManager::Instance()->duelData);
}

// ---- coming into the room

void NetworkPatternPageCtrl::SetNetworkIsServer(bool server) {
    _hasInit = false;
    isServer = server;
    _leftWeaponAndSkin->show(server);
    _rightWeaponAndSkin->show(!server);
    showSecondPlayer(!server);
    _objStartButton->show(!server);
    _objGrayStartButton->show(server);
    mapPickerCtrl->SetNetworkClickState(server);
    mapPickerCtrl->onChanged = [this](int mapId) { chooseMap(mapId); };
    showReady(false);

    player1ShowCtrl->PlayerSpine().SetSpineRaycast(server);
    player2ShowCtrl->PlayerSpine().SetSpineRaycast(!server);
    PlayerShowCtrl& own = preview(server ? 0 : 1);
    own.OnNameChanged = [](const std::string& name) {
        tellHost(&NetworkDuelRoomPlayer::CmdChangePlayerName, name);
    };
    own.setSkinColorChanged([this](int colorIndex) { chooseColor(colorIndex); });
}

void NetworkPatternPageCtrl::OnInitPlayerUI(const std::vector<NetworkPlayerData>& networkPlayerDatas,
                                            int playerIndex, int mapID, const Switches& gameSettingIsOn) {
    player1ShowCtrl->setPlayerType(playerIndex == 0 ? PlayerType::Player1 : PlayerType::NetworkOther);
    player2ShowCtrl->setPlayerType(playerIndex == 0 ? PlayerType::NetworkOther : PlayerType::Player1);
    showContents(true);
    for (const NetworkPlayerData& player : networkPlayerDatas) InitPlayerUIData(player);
    weaponAndSkinPack->duelType = Duel::DuelType::NetworkTwo;
    weaponAndSkinPack->init(&duelData());
    duelData().map = mapID;
    mapPickerCtrl->updateMapImage(mapID);
    for (size_t i = 0; i < std::min(gameSettingIsOn.size(), networkUIGameSettingButtons.size()); ++i)
        networkUIGameSettingButtons[i]->OnInit(isServer, gameSettingIsOn[i]);
    _hasInit = true;
}

void NetworkPatternPageCtrl::InitPlayerUIData(const NetworkPlayerData& player) {
    const int side = player.playerIndex == 0 ? 0 : 1;
    duelData().weaponOf(side) = player.weaponIndex;
    duelData().suitOf(side) = player.suit();
    duelData().playerName[side] = player.playerName;
    preview(side).SetNetworkName(player.playerName);
    if (side == 1) showSecondPlayer(true);
    preview(side).show(player.suit(), player.weaponIndex);
}

PlayerShowCtrl& NetworkPatternPageCtrl::preview(int player) const {
    return player == 0 ? *player1ShowCtrl : *player2ShowCtrl;
}

void NetworkPatternPageCtrl::ResetPlayer2Data() {
    showSecondPlayer(false);
    _objPlayer2Ready->hide();
}

void NetworkPatternPageCtrl::showSecondPlayer(bool isThere) {
    _objPlayerTwo->show(isThere);
    _objNoPlayer2->show(!isThere);
    _txtGrayStartButton->setKey(isThere ? "Wifi/Tips/Unready" : "GuideSkip/Start");
}

// ---- what the host tells

void NetworkPatternPageCtrl::OnPlayerWeaponChange(int playerIndex, int weaponIndex) {
    if (!_hasInit) return;
    duelData().weaponOf(playerIndex) = weaponIndex;
    preview(playerIndex).hold(weaponIndex);
}

void NetworkPatternPageCtrl::OnPlayerSkinChange(int playerIndex, int dressIndex, int avatarIndex) {
    if (!_hasInit) return;
    Suit& suit = duelData().suitOf(playerIndex);
    suit.dressIndex = dressIndex;
    suit.avatarIndex = avatarIndex;
    PlayerShowCtrl& shown = preview(playerIndex);
    shown.wear({avatarIndex, dressIndex, shown.PlayerSpine().colorIndex});
}

void NetworkPatternPageCtrl::OnPlayerColorChange(int playerIndex, int colorIndex) {
    if (_hasInit) preview(playerIndex).PlayerSpine().takeColor(colorIndex);
}

void NetworkPatternPageCtrl::OnPlayerNameChange(int playerIndex, const std::string& newName) {
    if (!_hasInit) return;
    duelData().playerName[playerIndex == 0 ? 0 : 1] = newName;
    preview(playerIndex).SetNetworkName(newName);
}

void NetworkPatternPageCtrl::OnMapIndexChange(int newIndex) {
    if (!_hasInit) return;
    duelData().map = newIndex;
    mapPickerCtrl->updateMapImage(newIndex);
}

void NetworkPatternPageCtrl::SetGameSettingButton(GameSettingType type, bool isOn) {
    const size_t button = static_cast<size_t>(type) - static_cast<size_t>(GameSettingType::NetworkGravity);
    if (_hasInit && button < networkUIGameSettingButtons.size())
        networkUIGameSettingButtons[button]->OnInit(isServer, isOn);
}

// The joiner himself knows it before the host, whose answer may still be to an earlier press.
void NetworkPatternPageCtrl::SetPlayerReadyState(int playerIndex, bool isReady) {
    if (playerIndex == 1 && isServer) showReady(isReady);
}

void NetworkPatternPageCtrl::showReady(bool isReady) {
    _objPlayer2Ready->show(isReady);
    _txtStartButton->setKey(isServer ? "GuideSkip/Start" : isReady ? "Wifi/Cancel" : "Wifi/Ready");
}

void NetworkPatternPageCtrl::OnRoomChangeReadyState(bool allReady) {
    _objStartButton->show(allReady);
    _objGrayStartButton->show(!allReady);
}

// ---- what the player of this device does

void NetworkPatternPageCtrl::go() {
    NetworkDuelRoomManager& room = *NetworkDuelRoomManager::instance();
    if (!self()) return;
    if (isServer) return room.StartGame();
    tellHost(&NetworkDuelRoomPlayer::CmdPlayerRandomList,
             Weapon::WeaponManager::getInstance().GetRandomList(Weapon::RandomWeaponType::Network),
             Skin::SkinManager::getInstance().GetRandomSkin(Skin::RandomSkinType::Network));
    room.localReady = !room.localReady;
    StatUtilEvent::OnEventTypeSelectShow(room.localReady ? "pk_wifi_ready" : "pk_wifi_readycancle");
    self()->setReady(room.localReady);
    showReady(room.localReady);
}

void NetworkPatternPageCtrl::ChooseWeaponEvent(bool, int index) {
    tellHost(&NetworkDuelRoomPlayer::CmdChangeWeaponID, index);
    lastChoices().WeaponID = index;
}

void NetworkPatternPageCtrl::ChooseSkinEvent(bool, int index) {
    lastChoices().PlayerSuit->SetAvatarAndDressIndex(index);
    lastChoices().SavePlayerSuit();
    tellHost(&NetworkDuelRoomPlayer::CmdChangeSkinID, index, index);
}

void NetworkPatternPageCtrl::chooseColor(int colorIndex) {
    duelData().suitOf(isServer ? 0 : 1).skinIndex = colorIndex;
    lastChoices().PlayerSuit->skinIndex = colorIndex;
    lastChoices().SavePlayerSuit();
    tellHost(&NetworkDuelRoomPlayer::CmdChangeColorIndex, colorIndex);
}

void NetworkPatternPageCtrl::chooseMap(int mapId) {
    if (!isServer || !self()) return;
    self()->mapIndex = mapId;
    lastChoices().Map = mapId;
}

}  // namespace UI::MainUI

#include "screens/network/NetworkUIGameSettingButton.h"

#include "engine/widgets/Button.h"
#include "match/state/GameSettingHelper.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "network/rooms/NetworkDuelRoomPlayer.h"

namespace {
const Registered<NetworkUIGameSettingButton> registered("NetworkUIGameSettingButton");
}

void NetworkUIGameSettingButton::OnInit(bool server, bool isOn) {
    _isServer = server;
    GameSetting& setting = *GameSettingHelper::Instance().get<GameSetting>(_type);
    if (!server) setting.SetTempFlag(isOn ? 0 : 1);
    for (const Ref<Object>& face : {_objBtnOn, _objBtnOff}) face->get<Button>()->interactable = server;
    UIGameSettingButton::OnInit(setting.IsOpen());
}

void NetworkUIGameSettingButton::OnClick(bool isOn) {
    NetworkDuelRoomPlayer* self = NetworkDuelRoomManager::instance()->selfRoomPlayer;
    if (!_isServer || !self) return;
    UIGameSettingButton::OnClick(isOn);
    self->call(&NetworkDuelRoomPlayer::RpcGameSetting, _type, isOn);
}

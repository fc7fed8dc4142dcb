#include "screens/network/NetworkRoomSettingView.h"

#include "engine/store/Language.h"
#include "neighbours/Neighbours.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/common/MaskWordManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/framework/UIHandler.h"
#include "screens/network/joining.h"

namespace {
const Registered<NetworkRoomSettingView> registered("NetworkRoomSettingView");
}

void NetworkRoomSettingView::describe(Fields& f) {
    f("_inputRoomName", _inputRoomName)("_inputPassword", _inputPassword);
    f.operation("OnRoomNameChange", &NetworkRoomSettingView::OnRoomNameChange);
    f.operation("OnCreateButtonClick", &NetworkRoomSettingView::OnCreateButtonClick);
    f.operation("OnCloseButtonClick", &NetworkRoomSettingView::OnCloseButtonClick);
}

void NetworkRoomSettingView::firstRun() {
    const std::string& host = UserDataManager::GetInstance().settingSaveData->name;
    _inputRoomName->setText(formatText(the<Language>().text("Wifi/RoomOf"), host));
    StatUtilEvent::OnEventTypeSelectShow("pk_hostwindow_show");
}

void NetworkRoomSettingView::OnRoomNameChange(const std::string& name) {
    _inputRoomName->setText(MaskWordManager::Instance().MaskWord(name));
}

void NetworkRoomSettingView::OnCreateButtonClick() {
    if (!isOnLocalNetwork()) tellUnconnected();
    NetworkDuelRoomManager::ActiveNewrokComponent();
    const std::string& password = _inputPassword->text();
    if (!NetworkDuelRoomManager::instance()->CreatePlayerRoom(_inputRoomName->text(), password))
        return screens().ShowNotices("Wifi/Tips/PortTaken");
    StatUtilEvent::OnEventPkClose("pk_hostwindow_close", password.empty() ? 1 : 2);
    object().destroy();
}

void NetworkRoomSettingView::OnCloseButtonClick() {
    UIHandler::ShowNetworkTypeSelectView();
    StatUtilEvent::OnEventPkClose("pk_hostwindow_close", 3);
    object().destroy();
}

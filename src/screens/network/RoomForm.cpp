#include "screens/network/RoomForm.h"

#include "engine/store/Language.h"
#include "neighbours/Neighbours.h"
#include "network/rooms/NetworkDuelRoomManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/network/joining.h"

void RoomForm::describe(Fields& f) {
    f("_inputRoomName", _inputRoomName)("_inputPassword", _inputPassword);
    f.operation("OnCreateButtonClick", &RoomForm::OnCreateButtonClick);
}

void RoomForm::firstRun() {
    const std::string& host = UserDataManager::GetInstance().settingSaveData->name;
    _inputRoomName->setText(formatText(the<Language>().text("Wifi/RoomOf"), host));
    analytics().OnEventTypeSelectShow("pk_hostwindow_show");
}

void RoomForm::OnCreateButtonClick() {
    if (!isOnLocalNetwork()) tellUnconnected();
    NetworkDuelRoomManager::ActiveNewrokComponent();
    const std::string& password = _inputPassword->text();
    if (!NetworkDuelRoomManager::instance()->CreatePlayerRoom(_inputRoomName->text(), password))
        return screens().ShowNotices("Wifi/Tips/Joinfail");
    analytics().OnEventPkClose("pk_hostwindow_close", password.empty() ? 1 : 2);
    object().destroy();
}

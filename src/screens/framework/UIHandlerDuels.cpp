// The openers of UIHandler on the way into a duel of two.
#include "engine/object/World.h"
#include "screens/framework/UIHandler.h"
#include "screens/maps/MapSelectView.h"
#include "screens/network/NetworkLoseTip.h"
#include "screens/network/NetworkRoomPasswordView.h"

MapSelectView* UIHandler::ShowMapSelectView(UI::MainUI::MapPickerCtrl& mapPickerCtrl) {
    auto* view = open<MapSelectView>("Prefabs/UI/MapSelect/MapSelectView", the<World>().find("Canvas"));
    if (view) view->OnShowMapView(mapPickerCtrl);
    return view;
}

void UIHandler::ShowTwoPlayerSelectView() {
    make("Prefabs/UI/Network/TwoPlayerSelectView", toast());
}

void UIHandler::ShowNetworkTypeSelectView() {
    make("Prefabs/UI/Network/NetworkTypeSelectView", toast());
}

void UIHandler::ShowNetworkRoomSettingView() {
    make("Prefabs/UI/Network/NetworkRoomSettingView", toast());
}

void UIHandler::ShowNetworkRoomJoinView() {
    make("Prefabs/UI/Network/NetworkRoomJoinView", toast());
}

void UIHandler::ShowNetworkRoomPassworkView(const std::string& uri) {
    if (auto* dialog = open<NetworkRoomPasswordView>("Prefabs/UI/Network/NetworkRoomPasswordView", toast()))
        dialog->OnShow(uri);
}

void UIHandler::ShowNetworkLoseTip(const std::string& localiztionKey, std::function<void()> callback) {
    if (auto* tip = open<NetworkLoseTip>("Prefabs/UI/Network/NetworkLoseTip", toast()))
        tip->OnShow(localiztionKey, std::move(callback));
}

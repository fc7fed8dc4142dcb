#include "screens/modes/TwoPlayerSelectView.h"

#include "engine/assets/Resources.h"
#include "neighbours/Neighbours.h"
#include "screens/framework/MainRouteCtrl.h"
#include "screens/framework/UIHandler.h"

namespace {

const Registered<TwoPlayerSelectView> registered("TwoPlayerSelectView");

// The way into network play: its first page asks whether to open a room or to join one.
void openNetwork() {
    const char* const page = "Prefabs/UI/Network/NetworkTypeSelectView";
    if (resources().prefab(page)) UIHandler::make(page, UIHandler::toast());
    else UIHandler::ShowNotices("UI/NetworkTips");
}

}  // namespace

void TwoPlayerSelectView::describe(Fields& f) {
    f("_imgLocal", _imgLocal);
    f.operation("OnLocalButtonClick", &TwoPlayerSelectView::OnLocalButtonClick);
    f.operation("OnWifiButtonClick", &TwoPlayerSelectView::OnWifiButtonClick);
    f.operation("OnCloseButtonClick", &TwoPlayerSelectView::OnCloseButtonClick);
}

void TwoPlayerSelectView::firstRun() {
    if (_imgLocal) _imgLocal->useNaturalSize();
    analytics().OnEventTypeSelectShow("pk_localorwifi_show");
}

void TwoPlayerSelectView::OnLocalButtonClick() {
    if (UI::MainRouteCtrl* router = UI::MainRouteCtrl::GetMainRouteCtrl()) router->ShowFunTwoPlayerPage();
    close(local);
}

void TwoPlayerSelectView::OnWifiButtonClick() {
    openNetwork();
    close(network);
}

void TwoPlayerSelectView::close(Answer answer) {
    analytics().OnEventPkClose("pk_localorwifi_close", answer);
    object().destroy();
}

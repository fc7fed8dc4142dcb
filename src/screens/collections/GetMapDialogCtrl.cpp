/*
 * Shows one map and closes with onAccept or onClosed, depending on the button.
 */
#include "screens/collections/GetMapDialogCtrl.h"

#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<GetMapDialogCtrl> registered("GetMapDialogCtrl");
}

void GetMapDialogCtrl::describe(Fields& f) {
    f("useBtn", useBtn)("_imgMap", _imgMap);
    f.operation("OnInit", &GetMapDialogCtrl::OnInit);
    f.operation("Accept", &GetMapDialogCtrl::Accept).operation("Close", &GetMapDialogCtrl::Close);
}

void GetMapDialogCtrl::Accept() {
    // The closing waits in the button's rebound, so onAccept must be set before the tap; Close
    // goes without the rebound.
    UI::Common::Effect::rebound(useBtn, [this] { UIHandler::close(object(), onAccept); });
}

void GetMapDialogCtrl::Close() {
    UIHandler::close(object(), onClosed);
}

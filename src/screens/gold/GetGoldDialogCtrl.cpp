#include "screens/gold/GetGoldDialogCtrl.h"

#include "screens/framework/UIHandler.h"
#include "screens/gold/showGold.h"

namespace {
const Registered<UI::GetGoldDialogCtrl> registered("GetGoldDialogCtrl");
}

namespace UI {

void GetGoldDialogCtrl::describe(Fields& f) {
    f("goldTf", goldTf)("_txtTitle", _txtTitle);
    f.operation("init", &GetGoldDialogCtrl::init);
    f.operation("continueFight", &GetGoldDialogCtrl::continueFight);
}

void GetGoldDialogCtrl::Init(int gold, const std::string& title) {
    _txtTitle->set(title);
    init(gold);
}

void GetGoldDialogCtrl::init(int gold) {
    showGold(gold, *goldTf);
}

void GetGoldDialogCtrl::continueFight() {
    UIHandler::close(object(), onClosed);
}

}  // namespace UI

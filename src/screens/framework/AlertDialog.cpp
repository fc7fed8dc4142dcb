#include "screens/framework/AlertDialog.h"

#include "engine/device/Device.h"
#include "engine/time/Standstill.h"
#include "engine/widgets/DropDown.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

using UI::Common::Effect;

namespace {
const Registered<AlertDialog> registered("AlertDialog");
}

AlertDialog* AlertDialog::Load() {
    Object* layer = UIHandler::toast();
    if (!layer) return nullptr;
    for (const AlertDialog* open : layer->allBelow<AlertDialog>()) open->object().destroy();
    for (DropDown* list : layer->parent()->allBelow<DropDown>()) list->close();
    return UIHandler::open<AlertDialog>("Prefabs/UI/AlertDialog", layer);
}

void AlertDialog::NetworkChecker() {
    const auto isConnected = [] { return the<Device>().reachability != Reachability::none; };
    AlertDialog* question = isConnected() ? nullptr : Load();
    if (!question) return;
    question->init("UI/Tips", "UI/NetworkTips", "UI/Button/Reconnection", "UI/Button/Close");
    question->yesCondition = isConnected;
}

void AlertDialog::describe(Fields& f) {
    f("title", _title)("detail", _detail)("yesBtn", yesBtn)("noBtn", noBtn);
    f("_txtYesBtn", _txtYesBtn)("_txtNoBtn", _txtNoBtn);
    f.operation("btnYes", &AlertDialog::btnYes);
    f.operation("btnNo", &AlertDialog::btnNo);
    f.operation("btnCancel", &AlertDialog::btnCancel);
}

void AlertDialog::enabled() {
    the<Standstill>().join(*this, [this] { object().destroy(); });
}

void AlertDialog::init(const std::string& title, const std::string& detail, const std::string& yes,
                       const std::string& no) {
    _title->setKey(title);
    _detail->setKey(detail);
    if (!yes.empty()) _txtYesBtn->setKey(yes);
    if (!no.empty()) _txtNoBtn->setKey(no);
}

void AlertDialog::btnYes() {
    Effect::rebound(yesBtn, [this] {
        if (!yesCondition || yesCondition()) answer(AlertSelect::Yes);
    });
}

void AlertDialog::btnNo() {
    Effect::rebound(noBtn, [this] { answer(AlertSelect::No); });
}

void AlertDialog::btnCancel() {
    answer(AlertSelect::Cancel);
}

void AlertDialog::answer(AlertSelect select) {
    if (isMarked()) return;
    object().destroy();
    the<Standstill>().end(*this);
    alertEvent(select);
}

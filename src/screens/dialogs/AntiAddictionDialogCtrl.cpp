/*
 * Asks for a name and an identity card number. Both buttons play their effect first and act in its
 * callback: `Submit` goes on to `check`, `Cancel` closes the dialog.
 */
#include "screens/dialogs/AntiAddictionDialogCtrl.h"

#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

using UI::Common::Effect;

namespace {
const Registered<AntiAddictionDialogCtrl> registered("AntiAddictionDialogCtrl");
}

void AntiAddictionDialogCtrl::show(Object* parent) {
    UIHandler::make("Prefabs/UI/Dialog/AntiAddictionDialog", parent);
}

void AntiAddictionDialogCtrl::show() {
    show(UIHandler::toast());
}

void AntiAddictionDialogCtrl::describe(Fields& f) {
    f("nameTf", nameTf)("idCardTf", idCardTf)("submitBtn", submitBtn)("cancelBtn", cancelBtn);
    f.operation("Submit", &AntiAddictionDialogCtrl::Submit);
    f.operation("Cancel", &AntiAddictionDialogCtrl::Cancel);
}

void AntiAddictionDialogCtrl::Submit() {
    Effect::rebound(submitBtn, [this] { check(); });
}

void AntiAddictionDialogCtrl::Cancel() {
    Effect::rebound(cancelBtn, [this] { Hide(); });
}

void AntiAddictionDialogCtrl::check() const {
    // One notice is shown at a time, the name's first: with both fields empty only "UI/NameLimit"
    // appears.
    if (nameTf->text().empty()) UIHandler::ShowNotices("UI/NameLimit");
    else if (idCardTf->text().empty()) UIHandler::ShowNotices("UI/IdCardLimit");
}

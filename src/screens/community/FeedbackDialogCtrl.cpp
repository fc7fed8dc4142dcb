/*
 * Takes the player's complaint and closes once it is long enough. Both ways out meet in `leave`,
 * which reports "E_2" for a submitted text and "E_1" for a dialog that was just closed.
 */
#include "screens/community/FeedbackDialogCtrl.h"

#include "screens/community/CommentManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

using Common::CommentManager;

namespace {

const Registered<UI::Dialog::FeedbackDialogCtrl> registered("FeedbackDialogCtrl");

constexpr int shortest = 5;  // 16-bit units

}  // namespace

namespace UI::Dialog {

void FeedbackDialogCtrl::show(Object* parent) {
    UIHandler::make("Prefabs/UI/Dialog/FeedbackDialog", parent);
}

void FeedbackDialogCtrl::show() {
    show(UIHandler::toast());
}

void FeedbackDialogCtrl::describe(Fields& f) {
    f("submitBtn", submitBtn)("inputContent", inputContent);
    f.operation("submit", &FeedbackDialogCtrl::submit).operation("hide", &FeedbackDialogCtrl::hide);
}

void FeedbackDialogCtrl::firstRun() {
    CommentManager::report("feedback_show");
    inputContent->editByKeys();
}

void FeedbackDialogCtrl::submit() {
    Common::Effect::rebound(submitBtn, [this] {
        // Four units bring up the notice and leave the dialog open with its text, so the player
        // can go on writing; five are enough.
        if (inputContent->length() < shortest) UIHandler::ShowNotices("Comment/FeedbackContentLimit");
        else leave("E_2");
    });
}

void FeedbackDialogCtrl::leave(const char* enterType) {
    CommentManager::report("feedback_close", enterType);
    object().destroy();
}

}  // namespace UI::Dialog

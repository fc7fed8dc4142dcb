/*
 * Asks for the player's opinion and reports how the dialog was left. Both answers are recorded
 * through `CommentManager`, so that the profile knows he has commented; a dislike also opens the
 * feedback dialog. `hide` by itself records no answer.
 */
#include "screens/community/CommentDialogCtrl.h"

#include "match/round/AdManagerExtend.h"
#include "screens/community/CommentManager.h"
#include "screens/community/FeedbackDialogCtrl.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

using Ad::AdManagerExtend;
using Common::CommentManager;

namespace {
const Registered<UI::Dialog::CommentDialogCtrl> registered("CommentDialogCtrl");
}

namespace UI::Dialog {

void CommentDialogCtrl::show(Object* parent) {
    UIHandler::make("Prefabs/UI/Dialog/CommentDialog", parent);
}

// Only this way of opening asks for the banner; with a parent of its own the dialog comes without.
// `hide` takes the banner back in either case.
void CommentDialogCtrl::show() {
    show(UIHandler::toast());
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::CommentDialog, true);
}

void CommentDialogCtrl::describe(Fields& f) {
    f("likeBtn", likeBtn)("unlikeBtn", unlikeBtn);
    f.operation("like", &CommentDialogCtrl::like).operation("unlike", &CommentDialogCtrl::unlike);
    f.operation("hide", &CommentDialogCtrl::hide);
}

void CommentDialogCtrl::enabled() {
    CommentManager::report("evaluation_show");
}

void CommentDialogCtrl::like() {
    CommentManager::finishedComment();
    hide();
    CommentManager::report("evaluation_close", "E_1");
}

void CommentDialogCtrl::unlike() {
    // The answer is handled in the callback of the button's effect. `hide` stays last there, since
    // it destroys the object whose members the callback uses.
    Common::Effect::rebound(unlikeBtn, [this] {
        CommentManager::report("evaluation_close", "E_2");
        FeedbackDialogCtrl::show();
        CommentManager::finishedComment();
        hide();
    });
}

void CommentDialogCtrl::hide() {
    object().destroy();
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::CommentDialog, false);
}

}  // namespace UI::Dialog

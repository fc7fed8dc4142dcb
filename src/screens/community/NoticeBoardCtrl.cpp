/*
 * Opens a board on the layer for dialogs and fills it from the stored preferences. `Show` calls
 * `init` itself, and only if the board could be opened; an empty notice leaves the text untouched.
 */
#include "screens/community/NoticeBoardCtrl.h"

#include "engine/store/Preferences.h"
#include "platform/services/LocalTimerManager.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<NoticeBoardCtrl> registered("NoticeBoardCtrl");
}

void NoticeBoardCtrl::Show() {
    if (auto* board = UIHandler::open<NoticeBoardCtrl>("Prefabs/UI/NoticeBoard", UIHandler::toast()))
        board->init();
}

void NoticeBoardCtrl::describe(Fields& f) {
    f("detail", detail);
    f.operation("init", &NoticeBoardCtrl::init).operation("close", &NoticeBoardCtrl::close);
}

void NoticeBoardCtrl::init() {
    const std::string notice = the<Preferences>().getText(LocalTimerManager::noticeKey);
    if (!notice.empty()) detail->set(notice);
}

#include "screens/campaign/ChapterResumeDialogCtrl.h"

#include "profile/progression/ChapterManager.h"
#include "screens/campaign/ChapterRun.h"
#include "screens/framework/MainRouteCtrl.h"

using Level::ChapterManager;

namespace {
const Registered<UI::LevelUI::ChapterResumeDialogCtrl> registered("ChapterResumeDialogCtrl");
}

namespace UI::LevelUI {

void ChapterResumeDialogCtrl::describe(Fields& f) {
    using Dialog = ChapterResumeDialogCtrl;
    f("processText", processText)("_txtChapter", _txtChapter);
    f("restartBtn", restartBtn)("continueBtn", continueBtn)("_laterBtn", _laterBtn);
    f.operation("init", &Dialog::init).operation("restart", &Dialog::restart);
    f.operation("continueFight", &Dialog::continueFight).operation("later", &Dialog::later);
}

void ChapterResumeDialogCtrl::init() {
    const ChapterManager& chapters = ChapterManager::getInstance();
    if (!chapters.getLevelArchive()) return object().destroy();
    archive = *chapters.getLevelArchive();
    report("level_continue_show");
    _txtChapter->setKey("Chapter/ChapterNum", archive.chapterId);
    processText->setKey("Chapter/LastRecord", archive.level, chapters.getChapter(archive.chapterId).num);
}

void ChapterResumeDialogCtrl::restart() {
    press(restartBtn, [this] {
        report("level_continue_close", {{"enter_type", "E_1"}});
        ChapterManager::getInstance().endChapter();
        object().destroy();
    });
}

void ChapterResumeDialogCtrl::continueFight() {
    press(continueBtn, [this] {
        report("level_continue_close", {{"enter_type", "E_2"}});
        report("level_loadstart");
        ChapterRun::choose(archive.chapterId);
        ChapterRun::start(true);
        object().destroy();
    });
}

void ChapterResumeDialogCtrl::later() {
    press(_laterBtn, [this] {
        MainRouteCtrl::GetMainRouteCtrl()->GetPage(PattenPageType::Level)->hide();
        object().destroy();
    });
}

void ChapterResumeDialogCtrl::report(const char* event, Analytics::Parameters more) const {
    more["chapter_id"] = ChapterRun::placeOf(archive.chapterId, archive.level);
    ChapterRun::report(event, more);
}

}  // namespace UI::LevelUI

#pragma once
#include "engine/widgets/Text.h"
#include "neighbours/Analytics.h"
#include "profile/store/LevelSaveData.h"
#include "screens/campaign/ChapterDialog.h"

namespace UI::LevelUI {

// Over the page of the campaign, when a run was left in the middle: it goes on, or is dropped. Who wants
// neither now goes back to the home page, and is asked again the next time.
class ChapterResumeDialogCtrl : public ChapterDialog {
public:
    void describe(Fields& f) override;
    void init();
    void restart();
    void continueFight();
    void later();

private:
    void report(const char* event, Analytics::Parameters more = {}) const;

    Ref<Text> processText, _txtChapter;
    Ref<Object> restartBtn, continueBtn, _laterBtn;
    Level::LevelSaveData::LevelArchive archive;
};

}  // namespace UI::LevelUI

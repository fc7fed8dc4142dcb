#pragma once
#include "engine/widgets/Text.h"
#include "match/state/MatchPages.h"
#include "profile/config/ChapterConfig.h"
#include "screens/campaign/ChapterDialog.h"

class LevelGain;

namespace UI::LevelUI {

// The last level of a chapter is won, and its reward was never taken. The dialog pays for the level at once.
// The chapter's gold and trophies are simply taken; a video doubles them and brings the weapon too. Both ways
// end on the chapter's success page.
class ChapterRewardDialogCtrl : public ChapterDialog, public ILevelPage {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void destroyed() override;

    void init(int chapterId);
    void init(int chapterId, int) override { init(chapterId); }
    void get();
    void getAll();

private:
    void takeAll();
    void showTaken(int times, bool withWeapon);
    void hide();

    Ref<LevelGain> _gain;
    Ref<Object> exRewardTf, getAllBtn;
    Ref<Text> _txtAll;  // what the video brings
    ChapterConfig::Chapter chapter;
};

}  // namespace UI::LevelUI

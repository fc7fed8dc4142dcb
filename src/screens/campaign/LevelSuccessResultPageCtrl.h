#pragma once
#include "match/state/MatchPages.h"
#include "screens/campaign/ChapterDialog.h"

namespace engine {
class ClipPlayer;
}
class LevelGain;
class LevelProgress;

// A level is won, and the match stands still. The page pays for it at once, and offers some more gold for a
// video. Then comes the next level, or after the last one the chapter's success page.
class LevelSuccessResultPageCtrl : public ChapterDialog, public ILevelPage {
public:
    void describe(Fields& f) override;
    void enabled() override;

    void init(int chapterId, int level) override;
    void doubleGet();
    void continueLevel();

private:
    void payBonus();
    void OnCloseView();

    Ref<LevelGain> _gain;
    Ref<Object> doubleBtn;
    Ref<ClipPlayer> animator;
    Ref<LevelProgress> _levelProgress;
    bool _isLast = false;  // of its chapter
};

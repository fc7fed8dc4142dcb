#pragma once
#include "engine/widgets/Text.h"
#include "match/state/MatchPages.h"
#include "screens/campaign/ChapterDialog.h"

// A level is lost, and the match stands still. The player gets up again for gold, which costs more each time
// in a run, or for a video. After a moment he may also give up, which leads to the chapter's failed page.
class LevelFailedDialogCtrl : public ChapterDialog, public ILevelFailedDialog {
public:
    void describe(Fields& f) override;
    void created() override;
    void enabled() override;
    void destroyed() override;

    void show(int chapterId, int level, std::function<void()> onAcceptRevival) override;
    void init(int chapterId, int level);
    void reviveByGold();
    void reviveByVideo();
    void close();

    static int reviveCost();

private:
    void pay();
    void getUp();
    void leave(std::function<void()>& outcome);
    void report(const char* enterType) const;

    std::function<void()> onAcceptRevival, onRejectRevival;
    Ref<Text> goldText, processText;
    Ref<Text> _txtOwned;  // the player's gold
    Ref<Object> surrenderText, reviveBtn, freeBtn;
    int _chapterId = 0, level = 0;
};

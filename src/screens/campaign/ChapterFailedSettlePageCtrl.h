#pragma once
#include "screens/campaign/ChapterSettlePage.h"

namespace UI::LevelUI {

// The player has given up. The page tells how many levels he has won in this run and in his best one, and
// leads home.
class ChapterFailedSettlePageCtrl : public ChapterSettlePage {
public:
    void describe(Fields& f) override;
    void init(int chapterId, int mapId, int round) override;  // `round` is the level that was lost
    void back();

private:
    Ref<Text> txtTopRecord, txtCurrentRecord;
    Ref<Object> restartBtn;
    Ref<Object> mask;  // darkens the map
};

}  // namespace UI::LevelUI

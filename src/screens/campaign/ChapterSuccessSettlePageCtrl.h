#pragma once
#include "screens/campaign/ChapterSettlePage.h"

namespace UI::LevelUI {

// All levels are won. Only here the chapter counts as passed and gives its map. The page leads home, to the
// next chapter.
class ChapterSuccessSettlePageCtrl : public ChapterSettlePage {
public:
    void describe(Fields& f) override;
    void init(int chapterId, int mapId, int round) override;
    void continueFight();

private:
    Ref<Object> continueBtn;
    Ref<Text> _txtNews;  // that the map is his now, or that a chapter has opened
};

}  // namespace UI::LevelUI

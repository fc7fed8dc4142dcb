#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "screens/campaign/ChapterDialog.h"

namespace engine {
class ClipPlayer;
}

namespace UI::LevelUI {

// The end of a run through a chapter, passed or not: a postcard of the place, and a stamp on it. The run is
// over when the page opens.
class ChapterSettlePage : public ChapterDialog {
public:
    void describe(Fields& f) override;
    virtual void init(int chapterId, int mapId, int round) = 0;

protected:
    void showPostcard(int chapterId, int mapId);
    void stamp();

private:
    Ref<Image> mapImg;
    Ref<Text> txtChapterName;
    Ref<ClipPlayer> passedAnim;
};

}  // namespace UI::LevelUI

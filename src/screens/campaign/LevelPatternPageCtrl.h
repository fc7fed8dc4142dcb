#pragma once
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "profile/config/ChapterConfig.h"
#include "screens/framework/BasePageCtrl.h"

class LevelProgress;
namespace Pack {
class WeaponAndSkinPack;
}

namespace UI::MainUI {

class PlayerShowCtrl;

// The page of the campaign: the player's fighter, and one chapter at a time with its story, its levels and
// what passing it brings. The chapter that is seen is the chosen one, and is kept at once. Who has left a run
// in the middle is asked a moment later whether he goes on.
class LevelPatternPageCtrl : public Common::BasePageCtrl {
public:
    void describe(Fields& f) override;
    void created() override;
    void disabled() override;

    void show() override;
    void OnClickArrow(int arg);  // -1 or 1; after the last chapter comes the first
    void chooseSkinEvent(bool isLeft, int index);
    void go();

private:
    void updateNoticeBoard(const ChapterConfig::Chapter& chapter);
    void updateMapImage();
    void tellStory();
    void offerResume();
    static void removeAllChildren(Object& parent);

    Ref<Text> rewardText;
    std::vector<Ref<Text>> _txtChapters;
    Ref<Text> _txtName, _txtStory;
    Ref<PlayerShowCtrl> player1ShowCtrl;
    Ref<Pack::WeaponAndSkinPack> weaponAndSkinPack;
    Ref<Object> noticeBoardTf;
    Ref<Image> mapImage;
    Ref<Object> mapLockMask;
    Ref<LevelProgress> _levelProgress;
    bool _isArchive = false;  // a saved run was found when the page opened
    int index = 1;            // of the chapter that is seen
};

}  // namespace UI::MainUI

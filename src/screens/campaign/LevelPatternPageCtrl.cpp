#include "screens/campaign/LevelPatternPageCtrl.h"

#include "engine/store/Language.h"
#include "match/state/GameManager.h"
#include "profile/common/AudioManager.h"
#include "profile/economy/WeaponManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/campaign/ChapterRun.h"
#include "screens/campaign/LevelProgress.h"
#include "screens/campaign/resumeRun.h"
#include "screens/collections/WeaponAndSkinPack.h"
#include "screens/framework/UIHandler.h"
#include "screens/showcase/PlayerShowCtrl.h"

namespace {

const Registered<UI::MainUI::LevelPatternPageCtrl> registered("LevelPatternPageCtrl");

constexpr float resumeAfter = 0.5f;  // seconds
constexpr int noWeapon = 0;          // it is chosen before each level

const Level::ChapterManager& chapters() {
    return Level::ChapterManager::getInstance();
}

bool isLocked(int chapterId) {
    return !chapters().isUnlock(chapterId) && chapterId != chapters().getCurrentChapter().id;
}

}  // namespace

namespace UI::MainUI {

void LevelPatternPageCtrl::describe(Fields& f) {
    f("rewardText", rewardText)("_txtChapters", _txtChapters)("_txtName", _txtName)("_txtStory", _txtStory);
    f("player1ShowCtrl", player1ShowCtrl)("weaponAndSkinPack", weaponAndSkinPack);
    f("noticeBoardTf", noticeBoardTf)("mapImage", mapImage)("mapLockMask", mapLockMask);
    f("_levelProgress", _levelProgress);
    f.operation("OnClickArrow", &LevelPatternPageCtrl::OnClickArrow);
    f.operation("chooseSkinEvent", &LevelPatternPageCtrl::chooseSkinEvent);
    f.operation("offerResume", &LevelPatternPageCtrl::offerResume);
    f.operation("go", &LevelPatternPageCtrl::go);
}

void LevelPatternPageCtrl::created() {
    player1ShowCtrl->setSkinColorChanged([](int color) {
        ChapterRun::chosen().player1Suit.skinIndex = color;
        UserDataManager::GetInstance().settingSaveData.save();
    });
}

void LevelPatternPageCtrl::show() {
    const auto* archive = chapters().getLevelArchive();
    _isArchive = archive && archive->chapterId > 0;
    weaponAndSkinPack->duelType = GameManager::Instance()->duelType = Duel::DuelType::Level;
    object().show();
    Duel::LevelPatternDuelData& duelData = ChapterRun::chosen();
    player1ShowCtrl->show(duelData.player1Suit, noWeapon);
    index = chapters().getChapterIndex(duelData.chapterId);
    weaponAndSkinPack->init(&duelData);
    updateNoticeBoard(ChapterRun::chapter());
    updateMapImage();
    if (_isArchive) callLater("offerResume", resumeAfter, true);
    if (onShowed) onShowed();
}

void LevelPatternPageCtrl::offerResume() {
    resumeRun();
}

void LevelPatternPageCtrl::disabled() {
    cancelCalls("offerResume");
    if (!std::exchange(_isArchive, false) && GameManager::Instance())
        GameManager::Instance()->duelData = &ChapterRun::chosen();
    BasePageCtrl::disabled();
}

// ---- the chapter

void LevelPatternPageCtrl::OnClickArrow(int arg) {
    const int count = chapters().getChapterCount();
    index += arg;
    if (index <= 0) index = count;
    if (index > count) index = 1;
    const ChapterConfig::Chapter& chapter = chapters().getChapter(index);
    updateMapImage();
    updateNoticeBoard(chapter);
    ChapterRun::choose(chapter.id);
}

void LevelPatternPageCtrl::updateMapImage() {
    const ChapterConfig::Chapter& chapter = chapters().getChapter(index);
    mapImage->object().show(chapter.rewardMap != 0);
    if (chapter.rewardMap != 0 && !chapter.map.empty())
        if (const Picture* preview = Map::MapManager::GetInstance().TryGetSprite(chapter.map.front()))
            mapImage->picture = preview;
    mapLockMask->show(isLocked(chapter.id));
    for (const Ref<Text>& number : _txtChapters) number->setKey("Chapter/ChapterNum", index);
    tellStory();
    _levelProgress->SetData(chapter, LevelProgressType::Main);
}

// The chapters after the last one of the table share a story.
void LevelPatternPageCtrl::tellStory() {
    const std::string own = std::to_string(index);
    const std::string which = the<Language>().find("Chapter/Name" + own) ? own : "More";
    _txtName->setKey("Chapter/Name" + which);
    _txtStory->setKey("Chapter/Story" + which);
}

void LevelPatternPageCtrl::updateNoticeBoard(const ChapterConfig::Chapter& chapter) {
    const bool isTaken = chapters().isUnlock(chapter.id) && chapters().hasAcceptedReward(chapter.id);
    rewardText->setKey(isTaken ? "Chapter/Received" : "Chapter/ClearReward");
    removeAllChildren(*noticeBoardTf);
    const int weapon = chapter.rewardWeapon;
    const bool isIncluded = isTaken ? chapters().hasAcceptedWeaponReward(chapter.id, weapon)
                                    : Weapon::WeaponManager::getInstance().isLocked(weapon);
    ChapterRun::showPrizes(*noticeBoardTf, chapter, weapon > 0 && isIncluded);
}

void LevelPatternPageCtrl::removeAllChildren(Object& parent) {
    for (Object* child : std::vector(parent.children())) {
        child->hide();
        child->destroy();
    }
}

// ---- the fighter, and his way into the chapter

void LevelPatternPageCtrl::chooseSkinEvent(bool isLeft, int index) {
    if (isLeft) {
        Suit& suit = ChapterRun::chosen().player1Suit;
        suit.SetAvatarAndDressIndex(index);
        player1ShowCtrl->wear(suit);
    }
    UserDataManager::GetInstance().settingSaveData.save();
}

void LevelPatternPageCtrl::go() {
    if (!counts()) return;  // another finger has left the page
    // A hasty start would overwrite the saved run before the player was asked about it.
    if (_isArchive && chapters().getLevelArchive()) return;
    const int chapterId = ChapterRun::chosen().chapterId;
    ChapterRun::report("level_start", {{"chapter_id", fmt::format("C_{}", chapterId)}});
    if (isLocked(chapterId)) {
        Audio::AudioManager::Instance().PlayAudioEffect("Error");
        return UIHandler::ShowNotices("Chapter/ChapterLock");
    }
    ChapterRun::start(false);
}

}  // namespace UI::MainUI

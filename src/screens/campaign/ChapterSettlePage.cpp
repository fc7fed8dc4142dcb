#include "screens/campaign/ChapterSettlePage.h"

#include "engine/time/Calls.h"
#include "engine/time/ClipPlayer.h"
#include "profile/common/AudioManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/ChapterManager.h"

namespace {
constexpr float stampLands = 0.3f;  // seconds into its clip
}

namespace UI::LevelUI {

void ChapterSettlePage::describe(Fields& f) {
    f("mapImg", mapImg)("txtChapterName", txtChapterName)("passedAnim", passedAnim);
    f.operation("init", &ChapterSettlePage::init);
}

void ChapterSettlePage::showPostcard(int chapterId, int mapId) {
    txtChapterName->setKey("Chapter/ChapterNum", chapterId);
    const Map::MapManager& maps = Map::MapManager::GetInstance();
    const bool hasMap = Level::ChapterManager::getInstance().getChapter(chapterId).rewardMap > 0;
    if (const Picture* preview = hasMap ? maps.TryGetSprite(mapId) : maps.TryGetRandomSprite())
        mapImg->picture = preview;
}

void ChapterSettlePage::stamp() {
    passedAnim->play("Stamp");
    after(stampLands, this, [] { Audio::AudioManager::Instance().PlayAudioEffect("hit_firm"); });
}

}  // namespace UI::LevelUI

#include "screens/campaign/ChapterSuccessSettlePageCtrl.h"

#include "engine/object/World.h"
#include "match/state/GameManager.h"
#include "profile/common/AudioManager.h"
#include "profile/maps/MapManager.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/DuelManager.h"
#include "screens/campaign/ChapterRun.h"

using Level::ChapterManager;

namespace {
const Registered<UI::LevelUI::ChapterSuccessSettlePageCtrl> registered("ChapterSuccessSettlePageCtrl");
}

namespace UI::LevelUI {

void ChapterSuccessSettlePageCtrl::describe(Fields& f) {
    ChapterSettlePage::describe(f);
    f("continueBtn", continueBtn)("_txtNews", _txtNews);
    f.operation("continueFight", &ChapterSuccessSettlePageCtrl::continueFight);
}

void ChapterSuccessSettlePageCtrl::init(int chapterId, int mapId, int) {
    showPostcard(chapterId, mapId);
    stamp();
    Audio::AudioManager::Instance().PlayAudioEffect("fanfare");
    Map::MapManager& maps = Map::MapManager::GetInstance();
    ChapterManager& chapters = ChapterManager::getInstance();
    const bool hadMap = maps.isUnlock(mapId);
    chapters.unlock(chapterId);
    if (!hadMap && maps.isUnlock(mapId)) _txtNews->setKey("Chapter/NewMap");
    else _txtNews->setKey("Chapter/Next", chapters.getCurrentChapter().id);
    Duel::DuelManager::getInstance().endDuel();
}

void ChapterSuccessSettlePageCtrl::continueFight() {
    press(continueBtn, [] {
        GameManager::Instance()->backPageType = GameManager::PageType::LEVEL_PATTERN_PAGE;
        ChapterRun::choose(ChapterManager::getInstance().getCurrentChapter().id);
        the<World>().load("Main");
    });
}

}  // namespace UI::LevelUI

// The openers of UIHandler that belong to the campaign and to ranked play.
#include "match/state/GameManager.h"
#include "profile/store/UserDataManager.h"
#include "screens/campaign/ChapterResumeDialogCtrl.h"
#include "screens/campaign/ChapterRun.h"
#include "screens/campaign/ChapterSettlePage.h"
#include "screens/framework/UIHandler.h"
#include "screens/results/ResultPage.h"

namespace {

template <class Page> Page* openLowest(const char* path) {
    Page* page = UIHandler::open<Page>(path, UIHandler::toast());
    if (page) page->object().setFirst();
    return page;
}

void settleChapter(const char* path) {
    const GameManager& match = *GameManager::Instance();
    if (auto* page = openLowest<UI::LevelUI::ChapterSettlePage>(path))
        page->init(ChapterRun::chapter().id, match.map, match.round);
}

}  // namespace

void UIHandler::ShowChapterResumeDialog() {
    if (auto* dialog =
            open<UI::LevelUI::ChapterResumeDialogCtrl>("Prefabs/UI/Level/ChapterResumeDialog", toast()))
        dialog->init();
}

void UIHandler::ShowChapterSuccessView() {
    settleChapter("Prefabs/UI/Level/ChapterSuccessSettlePage");
    ChapterRun::report("chapter_win",
                       {{"param1", fmt::format("W_{}", *UserDataManager::GetInstance().TrophyNum)},
                        {"chapter_id", fmt::format("C_{}", ChapterRun::chapter().id)}});
}

void UIHandler::ShowChapterFailedView() {
    settleChapter("Prefabs/UI/Level/ChapterFailedSettlePage");
    const std::string place = ChapterRun::placeOf(ChapterRun::chapter().id, GameManager::Instance()->round);
    ChapterRun::report("level_fail", {{"chapter_id", place}, {"ai_level", ChapterRun::computerLevel()}});
}

void UIHandler::ShowRankSuccessView() {
    if (auto* page = openLowest<ResultPage>("Prefabs/UI/Rank/SuccessResultPage")) page->init();
}

void UIHandler::ShowRankFailView() {
    if (auto* page = openLowest<ResultPage>("Prefabs/UI/Rank/FailedResultPage")) page->init();
}

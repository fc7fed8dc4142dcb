#include "screens/toolbar/HomeReports.h"

#include "engine/object/World.h"
#include "match/state/GameManager.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;

namespace {

constexpr int ofChapters = 2, ofRankedPlay = 3;

const UserDataManager& profile() {
    return UserDataManager::GetInstance();
}

void reportRankedPlayLeft(const char* enterType) {
    StatUtilEvent::reportProgress("rank_backtomain", fmt::format("R_{}", *profile().RankGameCount),
                                  {{"enter_type", enterType}});
}

void reportChapterLeft(const char* enterType) {
    const int chapter = profile().settingSaveData->levelDuelData.chapterId;
    StatUtilEvent::reportProgress(
        "level_backtomain", fmt::format("lv_{}", *profile().LevelGameCount),
        {{"enter_type", enterType},
         {"chapter_id", fmt::format("C_{}_{}", chapter, GameManager::Instance()->round)}});
}

}  // namespace

void reportPageLeft(int scenceType) {
    if (scenceType == ofRankedPlay) reportRankedPlayLeft("E_1");
    if (scenceType == ofChapters) reportChapterLeft("E_1");
}

void reportWayHome(DuelType type) {
    const GameManager& match = *GameManager::Instance();
    const bool inMatch = the<World>().scene() == "duel";
    const Analytics::Parameters score{
        {"game_score", fmt::format("G_{}_{}", match.GaucheVictory, match.DroiteVictory)},
        {"enter_type", inMatch ? "E_2" : "E_1"}};
    switch (type) {
        case DuelType::TeamBattle:
            return StatUtilEvent::reportProgress(
                "team_backtomain", fmt::format("4p_{}", *profile().TeamGameCount),
                {{"game_score", fmt::format("G_{}", inMatch ? match.round : 0)}});
        case DuelType::Two:
            return StatUtilEvent::reportProgress("pk_backtomain",
                                                 fmt::format("2p_{}", *profile().PkGameCount), score);
        case DuelType::One:
            return StatUtilEvent::reportProgress("solo_backtomain",
                                                 fmt::format("1p_{}", *profile().SoloGameCount), score);
        default: break;
    }
}

void reportDuelGivenUp(DuelType type) {
    if (type == DuelType::Rank) reportRankedPlayLeft("E_2");
    if (type == DuelType::Level) reportChapterLeft("E_2");
}

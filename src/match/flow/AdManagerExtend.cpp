#include "match/flow/AdManagerExtend.h"

#include "match/flow/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;

namespace Ad {

namespace {
const char* sceneAfter(DuelType type) {
    switch (type) {
        case DuelType::One: return "int_1player_over";
        case DuelType::Two: return "int_2player_over";
        case DuelType::Rank: return "int_rank_over";
        case DuelType::Level: return "int_level_over";
        case DuelType::TeamBattle: return "int_team_over";
        default: return "";
    }
}
}  // namespace

void AdManagerExtend::showBetweenPages(const std::string& scene, const std::string& place,
                                       std::function<void()> goOn) {
    const auto done = [place, goOn = std::move(goOn)](bool wasShown) {
        if (wasShown) {
            analytics().OnEventShowAds();
            analytics().OnEventAdInt(place);
        }
        if (goOn) goOn();
    };
    if (UserDataManager::GetInstance().banAds) done(false);
    else adverts().shownFullScreenVideo(done, scene);
}

void AdManagerExtend::shownFullScreenVideoWithGameEnd(std::function<void(bool isShow)> callback) {
    const GameManager& match = *GameManager::Instance();
    if (!UserDataManager::GetInstance().banAds && match.round > 1)
        adverts().shownFullScreenVideo(std::move(callback), sceneAfter(match.duelType));
    else if (callback) callback(false);
}

}  // namespace Ad

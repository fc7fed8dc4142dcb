#include "match/round/AdManagerExtend.h"

#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;

namespace Ad {

namespace {

// How the adverts' account and the events call it.
struct Place {
    const char *scene = "", *report = "";
};

Place placeAfter(DuelType type) {
    switch (type) {
        case DuelType::One: return {"int_1player_over", "solo_over"};
        case DuelType::Two: return {"int_2player_over", "pk_over"};
        case DuelType::Rank: return {"int_rank_over", "rank_over"};
        case DuelType::Level: return {"int_level_over", "level_over"};
        case DuelType::TeamBattle: return {"int_team_over", "team_over"};
        default: return {};
    }
}

bool hasNoAdverts() {
    return UserDataManager::GetInstance().banAds;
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
    if (hasNoAdverts()) done(false);
    else adverts().shownFullScreenVideo(done, scene);
}

void AdManagerExtend::shownFullScreenVideoWithGameEnd(std::function<void()> goOn) {
    const GameManager& match = *GameManager::Instance();
    if (hasNoAdverts() || match.round <= 1) return goOn();
    const Place place = placeAfter(match.duelType);
    const auto done = [report = place.report, goOn = std::move(goOn)](bool wasShown) {
        if (wasShown && *report) analytics().OnEventAdInt(report);
        goOn();
    };
    adverts().shownFullScreenVideo(done, place.scene);
}

void AdManagerExtend::ShowBanner(BannerIndex, bool) {}

}  // namespace Ad

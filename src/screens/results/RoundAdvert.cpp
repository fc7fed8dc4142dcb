#include "screens/results/RoundAdvert.h"

#include "match/flow/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"

using Duel::DuelType;

namespace {

struct Place {
    const char *scene = "", *report = "";
};

Place placeOf(DuelType type) {
    switch (type) {
        case DuelType::One: return {"int_1player_over", "solo_over"};
        case DuelType::Two: return {"int_2player_over", "pk_over"};
        case DuelType::Rank: return {"int_rank_over", "rank_over"};
        case DuelType::Level: return {"int_level_over", "level_over"};
        case DuelType::TeamBattle: return {"int_team_over", "team_over"};
        default: return {};
    }
}

}  // namespace

void offerAdvertAfterRound(std::function<void(bool wasShown)> done) {
    const GameManager& match = *GameManager::Instance();
    if (UserDataManager::GetInstance().banAds || match.round <= 1) return done(false);
    adverts().shownFullScreenVideo(std::move(done), placeOf(match.duelType).scene);
}

void reportAdvertAfterRound() {
    const Place place = placeOf(GameManager::Instance()->duelType);
    if (*place.report) analytics().OnEventAdInt(place.report);
}

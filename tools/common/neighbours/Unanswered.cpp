#include "common/neighbours/UnansweredAdverts.h"
#include "common/neighbours/UnansweredAnalytics.h"
#include "common/neighbours/UnansweredCloud.h"
#include "common/neighbours/UnansweredGameCentre.h"
#include "common/neighbours/UnansweredScreens.h"
#include "neighbours/Neighbours.h"

namespace {

void standIn(Neighbours& neighbours) {
    neighbours.screens = std::make_unique<UnansweredScreens>();
    neighbours.adverts = std::make_unique<UnansweredAdverts>();
    neighbours.analytics = std::make_unique<UnansweredAnalytics>();
    neighbours.cloud = std::make_unique<UnansweredCloud>();
    neighbours.gameCentre = std::make_unique<UnansweredGameCentre>();
}

[[maybe_unused]] const auto registered = Neighbours::standIns = &standIn;

}  // namespace

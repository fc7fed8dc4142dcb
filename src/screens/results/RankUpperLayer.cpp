#include "screens/results/RankUpperLayer.h"

#include "engine/time/Calls.h"
#include "profile/common/AudioManager.h"
#include "screens/results/RankInfo.h"
#include "screens/results/TierBadge.h"

namespace {
const Registered<RankUpperLayer> registered("RankUpperLayer");
constexpr float stay = 2.5f;  // seconds
}  // namespace

void RankUpperLayer::describe(Fields& f) {
    f("stars", stars)("rankIcon", rankIcon)("effect", effect);
}

void RankUpperLayer::firstRun() {
    effect->show();
    Audio::AudioManager::Instance().PlayAudioEffect("fanfare");
    the<Calls>().after(stay, this, [this] { object().destroy(); }, true);
}

void RankUpperLayer::setStar(int starLevel) {
    RankInfo::showStars(stars, starLevel);
}

void RankUpperLayer::setRankIcon(int rankLevel) {
    rankIcon->show(rankLevel);
}

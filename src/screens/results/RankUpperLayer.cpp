#include "screens/results/RankUpperLayer.h"

#include "engine/time/Calls.h"
#include "profile/common/AudioManager.h"

namespace {
const Registered<RankUpperLayer> registered("RankUpperLayer");
constexpr float stay = 2.5f;  // seconds
}  // namespace

void RankUpperLayer::describe(Fields& f) {
    f("stars", stars)("rankIcon", rankIcon)("rankIcons", rankIcons)("effect", effect);
}

void RankUpperLayer::firstRun() {
    effect->show();
    Audio::AudioManager::Instance().PlayAudioEffect("fanfare");
    the<Calls>().after(
        stay, this, [this] { object().destroy(); }, true);
}

void RankUpperLayer::setStar(int starLevel) {
    for (size_t i = 0; i < stars.size(); ++i) stars[i]->show(static_cast<int>(i) < starLevel);
}

void RankUpperLayer::setRankIcon(int rankLevel) {
    rankIcon->picture = rankIcons.at(static_cast<size_t>(rankLevel));
}

#pragma once
#include "engine/prelude.h"

#include <vector>

class TierBadge;

// Celebrates that the player has reached a higher division. It shows its badge for a moment, takes no
// touches, and is gone.
class RankUpperLayer : public Component {
public:
    void describe(Fields& f) override;
    void firstRun() override;
    void setStar(int starLevel);      // how many are shown
    void setRankIcon(int rankLevel);  // the tier

private:
    std::vector<Ref<Object>> stars;
    Ref<TierBadge> rankIcon;
    Ref<Object> effect;
};

#pragma once
#include "engine/prelude.h"

#include "match/flow/endgame.h"

#include <vector>

// The root of a map: what the match does to a map as a whole goes through it.
class MapReset : public Component {
public:
    void describe(Fields& f) override { f("_endgames", _endgames); }
    void SetEndgameEnable(bool isEnable);

private:
    std::vector<Ref<endgame>> _endgames;  // its ring-out zones; empty entries are skipped
};

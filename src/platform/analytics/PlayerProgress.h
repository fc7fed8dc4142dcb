#pragma once
#include "neighbours/Analytics.h"

// What most events of a page say about the player: owned weapons, grade, experience and gold. `levelId` is the game counter of the
// mode with its prefix, such as "lv_12". `more` is what the event says besides.
Analytics::Parameters playerProgress(const std::string& levelId, const Analytics::Parameters& more = {});

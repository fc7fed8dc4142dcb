#pragma once
#include "neighbours/Neighbours.h"

// Shows the player how much gold came in; whoever calls has added it.
inline void showGold(int gold, Screens::Done closed = {}, const std::string& title = {}) {
    screens().OpenLevelPassRewardView({1}, {gold}, true, std::move(closed), title);
}

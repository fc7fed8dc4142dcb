#pragma once
#include "profile/progression/DuelType.h"

// Where the map of the next duel is kept: each mode has a record of its own. It goes by the mode whose page
// is open.
namespace MapChoice {

Duel::DuelType mode();
int current();         // 0: a random one
void keep(int mapId);  // a network duel's is kept by its room
// Whether a random one may be this in such duels; false when that did not change.
bool setRandom(Duel::DuelType duelType, int mapId, bool isRandom);

}  // namespace MapChoice

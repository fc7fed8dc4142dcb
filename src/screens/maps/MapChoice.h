#pragma once
#include "profile/progression/DuelType.h"

// Where the map of the next duel is kept: each mode has a record of its own. All go by the mode whose page is open.
namespace MapChoice {

Duel::DuelType mode();
int current();                             // 0: a random one
void keep(int mapId);                      // a network duel's is kept by its room
bool setRandom(int mapId, bool isRandom);  // whether a random one may be this; false when that did not change

}  // namespace MapChoice

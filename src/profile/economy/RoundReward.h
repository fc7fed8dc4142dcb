#pragma once
#include "profile/progression/DuelType.h"

// The gold that a finished round brings; the result page shows it and adds it. Players on the local network get the same, whoever won.
// Team battles pay for each computer that has fallen, whoever has felled it; chapters by their own table.
namespace Gold {

int goldForRound(Duel::DuelType type, int aiLevel, bool isWon);
int goldForFallen(int aiLevel);  // of the computers in a team battle

}  // namespace Gold

#pragma once
#include "profile/progression/DuelType.h"

// Starts a duel of any type without its page, with what the player chose last for it. A team battle that
// can't begin tells why, and nothing happens.
void startDuel(Duel::DuelType type);

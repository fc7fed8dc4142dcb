#pragma once
#include "profile/progression/DuelType.h"

// What is reported when a player goes back to the home page.
void reportPageLeft(int scenceType);          // from a mode's page; see TopToolbarCtrl
void reportWayHome(Duel::DuelType type);      // from the pages or the match of a mode for fun
void reportDuelGivenUp(Duel::DuelType type);  // in the middle of a ranked series or a chapter

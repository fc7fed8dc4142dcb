#pragma once

class GamingPlayerManager;

// At every round: makes each shown fighter ready, and tells the weapons and the round's end who fights.
void readyFighters(GamingPlayerManager& fighters);

#pragma once

class GameManager;

// Reports what a round between two devices begins with. Each of them does so.
void reportNetworkRoundStart(const GameManager& match);
// Reports how a round between two fighters, or a team battle, has ended.
void reportRoundEnd(const GameManager& match);

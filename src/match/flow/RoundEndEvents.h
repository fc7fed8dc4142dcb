#pragma once

class GameManager;

// Reports how a round between two fighters, or a team battle, has ended.
void reportRoundEnd(const GameManager& match);

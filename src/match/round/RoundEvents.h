#pragma once

class GameManager;

// The events that tell of a round, each by the type of duel. At its end the counters are raised already.
void reportRoundStart(const GameManager& match);
void reportRoundEnd(const GameManager& match);

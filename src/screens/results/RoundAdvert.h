#pragma once
#include <functional>

// A full-screen advert between two rounds, when one is due; never after the first one of a duel. `done` hears once whether it was shown.
void offerAdvertAfterRound(std::function<void(bool wasShown)> done);
void reportAdvertAfterRound();

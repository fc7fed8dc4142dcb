#pragma once
#include "match/controls/ControlModeManger.h"

// The first duel of each kind waits for the player to say how he steers. After this he has been asked in all
// of them.
inline void skipControlQuestions() {
    using Duel::DuelType;
    for (const DuelType type :
         {DuelType::One, DuelType::Two, DuelType::Rank, DuelType::Level, DuelType::TeamBattle})
        Game::ControlModeManger::getInstance().IsShowed(type);
}

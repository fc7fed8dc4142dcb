#pragma once
#include "engine/prelude.h"

#include "match/state/GameManager.h"
#include "profile/progression/FunPatternDuelData.h"

#include <array>
#include <vector>

class PlayerRoot;

// The scene of all duels with a computer in each place, without a window, up to the moment after "Go". It runs a game of its own, so
// several threads can each have one.
class ComputerDuel {
public:
    struct Settings {
        uint64_t seed = 1;
        int map = 0;                       // 0: a random one
        std::array<int, 2> weapons{0, 0};  // 0: a random one
        std::array<int, 2> levels{5, 5};   // 1 to 9; 0 does nothing but charge
    };
    explicit ComputerDuel(const Settings& settings);

    void step() { _app.step(); }
    GameManager& match() const { return *_match; }
    PlayerRoot& fighter(size_t i) const;

private:
    App _app;
    Duel::FunPatternDuelData _chosen;
    Ref<GameManager> _match;
};

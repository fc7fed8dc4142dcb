#pragma once
#include "common/network/TwoGames.h"

#include <array>
#include <atomic>
#include <barrier>

// Lets two players play at the same time, each in his own game and on its thread, picture by picture in step.
class InStep {
public:
    struct Over {};  // thrown by a player, it ends his part only
    using Troubles = std::vector<std::string>;

    // `player` runs in both games, and hears in which. Answers what each has complained of, and what his game
    // has logged.
    std::array<Troubles, 2> play(GameThread& first, GameThread& second,
                                 const std::function<void(size_t)>& player);

    void frame();  // the next picture of the caller's game
    void end() { _isOver = true; }

private:
    Troubles play(GameThread& game, const std::function<void()>& player);

    std::barrier<> _next{2};
    std::atomic<bool> _isOver = false;
};

#pragma once
#include "engine/prelude.h"

#include <vector>

class PlayerRoot;

namespace Game {

// Carries a fighter through the air as a whole, with all that he holds. Nobody can hit him meanwhile, but walls and floors stop him. Only
// where the match is decided: the others see where he is.
class Dash {
public:
    void begin(PlayerRoot& fighter);
    // In every step; without a speed he hangs in the air. Answers false when something is in his way.
    bool fly(Vec2 velocity);
    void end();  // he stands still; nothing happens when there was none

private:
    bool isWallAhead(Vec2 velocity) const;

    Ref<PlayerRoot> _fighter;
    std::vector<std::pair<Ref<Object>, int>> _held;  // what he holds, with its own layers
    int _steps = 0;
};

}  // namespace Game

#pragma once
#include <vector>

class PlayerRoot;

namespace Game {

// Whom something has just hit, and until when it spares him; `everybody`, when it rests for all alike.
class Spared {
public:
    static constexpr const PlayerRoot* everybody = nullptr;

    bool has(const PlayerRoot* fighter) const;
    void add(const PlayerRoot* fighter, float seconds);
    void clear() { _all.clear(); }

private:
    struct One {
        const PlayerRoot* fighter;  // only compared
        double until;               // in game time
    };
    std::vector<One> _all;
};

}  // namespace Game

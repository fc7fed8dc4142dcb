#pragma once
#include "engine/prelude.h"

#include <vector>

class PlayerRoot;
namespace Game {
class NewWeaponBase;
}

// What each use of a fighter's skill took from his enemy: while it lasted, and shortly after, when its last shot arrives.
class UseWatch {
public:
    explicit UseWatch(const PlayerRoot& fighter);
    void step(float taken);  // from his enemy, in this step; 1 is a full health bar
    const std::vector<float>& uses() const { return _uses; }

private:
    Ref<const Game::NewWeaponBase> _weapon;
    std::vector<float> _uses;
    bool _wasSpent = true;
    int _counts = 0;  // steps for which the last one still does
};

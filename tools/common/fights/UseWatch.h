#pragma once
#include "engine/prelude.h"

#include <vector>

class PlayerRoot;
namespace Game {
class NewWeaponBase;
}

// What each use of a fighter's skill took from his enemy: while it lasted, and shortly after, when its last
// shot arrives. What the map takes doesn't count, nor what he strikes with the weapon in his hand once the
// skill is over.
class UseWatch {
public:
    UseWatch(const PlayerRoot& fighter, const PlayerRoot& enemy);
    UseWatch(const UseWatch&) = delete;
    ~UseWatch();
    void step();
    const std::vector<float>& uses() const { return _uses; }

    void touched(const Object& by);  // the enemy; told before it can hurt him

private:
    void count();

    const PlayerRoot &_fighter, &_enemy;
    Ref<const Game::NewWeaponBase> _weapon;
    std::vector<Ref<Component>> _spots;  // on the enemy's parts
    std::vector<float> _uses;            // 1 is a full health bar
    bool _wasSpent = true;
    int _counts = 0;  // steps for which the last one still does
    float _health = 1, _taken = 0;
    bool _isBySkill = true;  // whatever takes his health now
};

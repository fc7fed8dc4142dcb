#pragma once
#include "common/fights/Hands.h"

class PlayerRoot;
namespace Game {
class NewWeaponBase;
}

// Somebody at the game's own controls who plays to win: he goes for his enemy, hits him with what he holds,
// and uses his skill when it is lit and his enemy is where it may reach him.
class Contender {
public:
    Contender(PlayerRoot& fighter, const PlayerRoot& enemy, bool usesSkill, uint64_t seed);
    void picture();  // before each
    void letGo();

private:
    void decide();
    bool wantsSkill();
    Vec2 towardsEnemy();
    void add(Vec2 way, float least, float most, const char* button = nullptr);

    Random _dice;
    Ref<PlayerRoot> _fighter;
    Ref<const PlayerRoot> _enemy;
    Ref<const Game::NewWeaponBase> _weapon;
    std::unique_ptr<Hands> _hands;
    bool _usesSkill, _hasButtons = false;
    float _from = 0;  // units; so near he wants his enemy for the next use
};

#pragma once
#include "weapons/thrown/CreatureBox.h"

// The three boxes. They differ in who lives in them, and how often each is drawn.
namespace Game {

enum class PokeBallType { Psyduck, Pikachu, Squirtle, Charmander };
enum class UltraBallType { Slowpoke, Sandslash, Poliwrath, Charizard };
enum class MasterBallType { Wobbuffet, Articuno, Mewtwo, Gyarados };

// The gift box. Its rare first toy passes for the second, in any wrapping.
class WeaponPokeBall : public CreatureBox {
public:
    int typeOf(int roll) const override;

protected:
    Signs signsOf(int type) const override;
};

// The cookie tin.
class UltraBall : public CreatureBox {
public:
    int typeOf(int roll) const override;
};

// The snow globe.
class MasterBall : public CreatureBox {
public:
    int typeOf(int roll) const override;
};

}  // namespace Game

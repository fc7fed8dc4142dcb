#pragma once
#include "weapons/thrown/BulletPokemon.h"

namespace Game {

// A lodger of the cookie tin. Its tin stays in play as long as it does, and is told when it has gone.
class BulletUltra : public BulletPokemon {
public:
    Next _finish;

protected:
    void OnGone() override;
};

// It has no rule of its own.
class BulletSlowpoke : public BulletUltra {};

}  // namespace Game

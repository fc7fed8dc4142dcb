#pragma once
#include "weapons/thrown/BulletPokemon.h"

#include "engine/physics/Effector.h"

namespace Game {

// Pulls at all that belongs to the other players while it acts. It goes by the thrower's number, not by his team.
class BulletMewtwo : public BulletPokemon {
public:
    void describe(Fields& f) override;

protected:
    Vec2 OnCome(const Release& release) override;

private:
    void SetColliderMask(int playerIndex);

    Ref<PointEffector> _pointEffect;
};

}  // namespace Game

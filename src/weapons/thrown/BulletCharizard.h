#pragma once
#include "weapons/thrown/BulletPokemon.h"

namespace Game {

// Flies in from behind the thrower, hangs in the air before the place where the box has opened, blows at it, and flies on out of the
// view.
class BulletCharizard : public BulletPokemon {
public:
    void describe(Fields& f) override;

protected:
    Vec2 OnCome(Vec2 positon) override;
    void OnActed() override;

private:
    float _moveToSpeed = 3, _returnSpeed = 2;  // units a second
    Vec2 _halt{15.5f, 8.86f};                  // how far before the place, and above it
    float _beyond = 5;                         // units from the edge of the view to where it can't be seen
};

}  // namespace Game

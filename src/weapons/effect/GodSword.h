#pragma once
#include "weapons/parts/SummoningWeapon.h"

namespace Game {

// Floats beside the hand and bobs there, and calls the cutlery down around its fighter.
class GodSword : public SummoningWeapon {
public:
    void describe(Fields& f) override;
    void step() override;

private:
    void Hover();

    // Where it hangs, counted from the fist along the forearm, in units.
    float _checkMinRange = -0.9f, _checkMaxRange = -0.5f;
    float _randomRange = 0.005f;  // units a step
    float _checkTime = 0.5f;      // seconds until it may turn round

    float _checkPos = 0;  // what it moves in this step
    float _tempCheckTime = 0;
};

}  // namespace Game

#pragma once
#include "weapons/parts/SummoningWeapon.h"

namespace Game {

// A fist for each hand. The right one follows the stick, too, and the skill is a hail of more of them.
class OnePunch : public SummoningWeapon {
public:
    void describe(Fields& f) override;
    void step() override;

private:
    float _otherForce = 320;  // on the right fist, in newton; a full push of the stick is a quarter long
};

}  // namespace Game

#pragma once
#include "weapons/parts/StraightBullet.h"

class PlayerRoot;

// Makes whom it hits small for a while. When it meets a weapon, it tells whose that is.
class AmethystWandBullet : public Game::StraightBullet {
public:
    void describe(Fields& f) override;
    Event<const PlayerRoot&> metWeapon;

protected:
    bool OnTouch(const Object& touched) override;

private:
    float _lessenTime = 2;  // seconds
};

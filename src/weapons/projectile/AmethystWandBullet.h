#pragma once
#include "weapons/parts/StraightBullet.h"

class PlayerRoot;

// Sticks where it first touches something, and stays there until its time is over. It tells the wand of every
// fighter and every weapon that it meets, then or later.
class AmethystWandBullet : public Game::StraightBullet {
public:
    void describe(Fields& f) override;
    void enabled() override { setStuck(false); }
    void step() override;
    Event<PlayerRoot&> metFighter, metWeapon;  // the second one: whose it is

protected:
    bool OnTouch(const Object& touched) override;
    bool endsByTouch() const override { return false; }

private:
    void PlayExplosion(Vec2 place);
    void setStuck(bool stuck);

    Ref<Object> _bulletEffect, _stuckEffect;  // its look on the way, and afterwards
    bool _isStuck = false;
};

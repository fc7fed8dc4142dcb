#pragma once
#include "match/effects/RepeatedEffect.h"
#include "weapons/parts/StraightBullet.h"

// A star of the telescope. A small one ends at what it meets; the large one flies on, and hits again after a
// few steps. What it leaves on a fighter differs from what it leaves elsewhere. In a match without damage it
// touches nothing.
class SniperBullet : public Game::StraightBullet {
public:
    void describe(Fields& f) override;
    void enabled() override { _tempTimeCollision = 0; }
    void destroyed() override;
    void step() override;

protected:
    bool OnTouch(const Object& touched) override;
    bool endsByTouch() const override;

private:
    void ShowEffect(bool isHuman, Vec2 at) { (isHuman ? _humanEffect : _nomalEffect).showAt(at); }

    bool _isSkillBullet = false;
    int TimeCollision = 5;       // steps of rest after a touch
    int _tempTimeCollision = 0;  // left of them
    RepeatedEffect _humanEffect, _nomalEffect;
};

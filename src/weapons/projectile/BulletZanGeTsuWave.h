#pragma once
#include "weapons/parts/Spared.h"
#include "weapons/parts/StraightBullet.h"

namespace Game {

// Rolls through everybody. Each hit holds it up for a moment, stiffens whom it has met, and spares all others
// for a while too. In a match without damage it does nothing at all.
class BulletZanGeTsuWave : public StraightBullet {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    void PlayHit() override;
    bool OnTouch(const Object& touched) override;
    bool endsByTouch() const override { return false; }

private:
    float _triggerTime = 0.5f;                  // seconds on its way until it hits again
    float _waitTime = 0.1f, _palsyTime = 0.1f;  // seconds
    float _curWaitTime = 0;
    Spared _struck;
};

}  // namespace Game

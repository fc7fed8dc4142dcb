#pragma once
#include "weapons/parts/Spared.h"
#include "weapons/parts/StraightBullet.h"

namespace Game {

// Flies on through everybody until its time is over, and takes along whom it hits: ducklings, waves, a toy car. It spares each whom it
// has hit for a while, so that he is not hurt by each of his limbs.
class PiercingBullet : public StraightBullet {
public:
    void describe(Fields& f) override;
    void step() override;

protected:
    void PlayHit() override;
    bool OnTouch(const Object& touched) override;
    bool endsByTouch() const override { return false; }

private:
    float _triggerTime = 0.5f;  // seconds for which it spares him
    bool _sharedRest = false;   // and everybody else too
    float _waitTime = 0;        // seconds for which a hit holds it up
    float _palsyTime = 0;       // seconds for which whom it hits can't turn
    bool _needsDamage = false;  // in a match without damage it does nothing at all
    Spared _struck;
    float _curWaitTime = 0;
};

}  // namespace Game

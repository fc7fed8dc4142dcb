#pragma once
#include "weapons/parts/Spared.h"
#include "weapons/parts/StraightBullet.h"

namespace Game {

// Flies on through everybody until its time is over, and takes along whom it hits: ducklings, cards, a toy
// car. It spares each whom it has hit for a while, so that he is not hurt by each of his limbs.
class PiercingBullet : public StraightBullet {
public:
    void describe(Fields& f) override;

protected:
    bool OnTouch(const Object& touched) override;
    bool endsByTouch() const override { return false; }

private:
    float _triggerTime = 0.5f;  // seconds
    Spared _struck;
};

}  // namespace Game

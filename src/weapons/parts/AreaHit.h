#pragma once
#include "weapons/parts/TriggerHit.h"

namespace Game {

// Hits each fighter inside once, each time it is shown; with an `_interval`, those who stay again and again.
class AreaHit : public TriggerHit {
public:
    void describe(Fields& f) override;
    void triggerStay(Collider& other) override;

protected:
    bool takesTurn(const PlayerRoot& fighter) override;

private:
    float _interval = 0;       // seconds for which it then spares him
    bool _sharedRest = false;  // and everybody else
};

}  // namespace Game

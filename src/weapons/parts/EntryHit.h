#pragma once
#include "weapons/parts/TriggerHit.h"

namespace Game {

// Hits by each part of a body that comes in, so who walks through takes several. With an `_interval`, it
// rests for everybody after a hit.
class EntryHit : public TriggerHit {
public:
    void describe(Fields& f) override;

protected:
    bool takesTurn(const PlayerRoot&) override { return beginsRest(); }
    bool beginsRest();  // unless it rests already

private:
    float _interval = 0;  // seconds
};

}  // namespace Game

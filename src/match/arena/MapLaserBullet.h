#pragma once
#include "match/effects/RepeatedEffect.h"

// What a `MapLaser` fires: a pea. It hurts whom it hits and ends there or on the floor. From anything else it
// flies on, but for a network match, where each device has its own and they would go different ways.
class MapLaserBullet : public Component {
public:
    void describe(Fields& f) override { f("damage", damage)("_endEffect", _endEffect.original); }
    void collisionEnter(const Collision& c) override;
    void destroyed() override { _endEffect.destroy(); }

private:
    bool isInNetworkMatch() const;

    float damage = 0;  // 1 is a full bar
    RepeatedEffect _endEffect;
};

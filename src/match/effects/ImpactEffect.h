#pragma once
#include "match/effects/RepeatedEffect.h"
#include "match/state/Announcing.h"

#include <string>

// Shows an effect where its object is struck by anything, or by what has a certain tag, the larger the harder
// the blow: dust for the floor.
class ImpactEffect : public Announcing {
public:
    void describe(Fields& f) override;
    void destroyed() override;
    void collisionEnter(const Collision& c) override;

private:
    void Show(Vec2 at, float size);

    std::string _tag;
    RepeatedEffect _effect;
    float _leastSpeed = 3, _fullSpeed = 15;  // units a second
};

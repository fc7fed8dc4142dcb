#pragma once
#include "engine/prelude.h"

#include "match/fighter/IJumpPad.h"

class SceneEffectPool;

// A jump pad: throws up whoever sets a foot on it. His other foot comes a moment later and would throw him
// twice as high, so it rests between two throws.
class MapJumpObject : public Component, public IJumpPad {
public:
    void describe(Fields& f) override;
    void step() override;
    float push() override;
    void PlayEffect(Vec3 position) override;

    // How fast it pushes the head, units a second. 25 hardly lifts a fighter, 400 throws him 9 units up.
    float jumpY = 25;

private:
    int _rests = 0;  // steps
    Ref<SceneEffectPool> _effectPool;
};

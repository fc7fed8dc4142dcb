#pragma once
#include "engine/prelude.h"

#include "match/fighter/IJumpPad.h"

class SceneEffectPool;

// A jump pad: throws up whoever sets a foot on it.
class MapJumpObject : public Component, public IJumpPad {
public:
    void describe(Fields& f) override;
    float push() const override { return jumpY; }
    void PlayEffect(Vec3 position) override;

    // How fast it pushes the head, units a second. 25 hardly lifts a fighter, 400 throws him 9 units up.
    float jumpY = 25;

private:
    Ref<SceneEffectPool> _effectPool;
};

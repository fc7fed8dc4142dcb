#pragma once
#include "engine/prelude.h"

class SceneEffectPool;

// A jump pad: throws up whoever sets a foot on it.
class MapJumpObject : public Component {
public:
    void describe(Fields& f) override;
    void PlayEffect(Vec3 position);

    // How fast it pushes the head, units a second. 25 hardly lifts a fighter, 400 throws him 9 units up.
    float jumpY = 25;

private:
    Ref<SceneEffectPool> _effectPool;
};

#pragma once
#include "engine/prelude.h"

class SceneEffectPool;

// The surface of a drink: splashes where somebody falls in. It changes nothing, so each device does it alone.
class MapSplash : public Component {
public:
    void describe(Fields& f) override { f("_effectPool", _effectPool); }
    void triggerEnter(Collider& other) override;

private:
    Ref<SceneEffectPool> _effectPool;
    double _next = 0;  // in game time
};

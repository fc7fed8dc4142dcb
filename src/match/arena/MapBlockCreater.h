#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

class SceneObjectPool;

// Puts one more block onto the map at every interval, its kind and its place by chance: soap bubbles over the
// bath water. Each is a `MovibleObject` that sets off from there.
class MapBlockCreater : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void step() override;
    void ResetMap() override;

private:
    void place();

    float intervalTime = 0;                              // seconds
    std::vector<Vec3> spawnPoints;                       // in the world
    std::vector<Ref<SceneObjectPool>> sceneObjectPools;  // one for each kind
    float _tempTime = 0;                                 // since the last one
};

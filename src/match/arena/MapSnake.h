#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

// A chain of pieces that swings one way and back, while each piece creeps along its own axes: a garden hose
// with the tap on. The pieces carry and push by their colliders. Which way a round's first swing goes is left
// to chance.
class MapSnake : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void created() override;
    void firstRun() override { ResetMap(); }
    void step() override;
    void ResetMap() override;

private:
    std::vector<Ref<Object>> _snakeArray;
    float _moveRotate = 0;  // degrees a step
    Vec3 _moveDistance;     // of each piece, units a step
    float _changeTime = 0;  // seconds of one swing

    Vec3 _selfPosition;  // all as they were at first, in the world
    std::vector<Vec3> _snakePosition;
    std::vector<Rotation> _snakeRotate;
    float _tempChangeTime = 0;  // seconds of this swing
};

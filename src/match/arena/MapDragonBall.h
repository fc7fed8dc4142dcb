#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

namespace engine {
class Particles;
class SoundSource;
}  // namespace engine

enum class MapDragonBallType { Move, Light, Tigger, Gather };

// A show that goes round and round: the mobile over a cot. It drifts and turns, it glows, its lights blaze,
// and then its balls lie all over the place, loose, until it has fetched them back one by one. What lights
// and balls do to fighters is their own business.
class MapDragonBall : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;
    void ResetMap() override;

    // ---- on to the next state, where the match is decided
    void ShowLight();
    void ShowTigger();
    void TiggerEnd();
    void GatherBall(int index);  // after the last one it moves again

private:
    bool lasts(float seconds);
    void gather();
    void setLoose(Object& ball, bool loose);
    void showLights(bool shown);

    // ---- what everybody sees of it
    void RpcShowLight();
    void RpcShowTigger();
    void RpcTiggerEnd();
    void RpcGatherBall(int index);

    Ref<Object> _objDragonBallsParent;  // holds the balls in their places
    std::vector<Ref<Object>> _objDragonBalls, _objLights;
    Ref<Particles> _effect;                                // the glow
    Ref<SoundSource> _tune;                                // played with it; may be nothing
    float _moveTime = 5, _lightTime = 3, _tiggerTime = 1;  // seconds
    float _maxGatherTime = 1;                              // from one ball to the next
    Vec3 _movePos, _rotateSpeed;                           // units and degrees a step
    int _scatterMinX = -40, _scatterMaxX = 39;             // where balls turn up, in the world
    float _scatterY = 0;

    MapDragonBallType _ballType = MapDragonBallType::Move;
    Vec3 _startPos;
    std::vector<Vec3> _cacheDragonBallPosition;  // in the world
    float _tempTime = 0, _tempGatherTime = 0;
    int _gatherIndex = 0;
    Ref<Object> _curGatherBall;
};

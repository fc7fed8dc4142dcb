#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

// Two whirlwinds that blow in turns, and a stream of air that points to the one that blows: foam in a bath
// tub. What they do to fighters is their own business. Each round begins calm.
class MapWind : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void created() override { ResetMap(); }
    void step() override;
    void ResetMap() override;
    void ChangeWindActive(int index);  // the number of the wind, from 0
    void SetWindHide();

private:
    float _startTime = 3, _stateTime = 3;  // seconds until the first wind, and of each
    int _offestX = 50;                     // from the whirlwind that rests to the stream
    std::vector<Ref<Object>> _whirlwind;   // the left one first
    Ref<Object> _windines;                 // the stream

    float _curTime = 0;  // seconds left to wait
    int _windIndex = 0;  // of the next wind
    bool _cooling = true;
};

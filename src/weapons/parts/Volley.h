#pragma once
#include "engine/prelude.h"

#include "engine/base/Random.h"
#include "engine/sound/Sound.h"

#include <vector>

namespace Game {

// Shows copies of one thing again and again, a few at a time: candles that pop up side by side, gloves that
// shoot out of thin air. They lie in the scene, so they stay where they came, turned and mirrored like the
// volley itself; each knows when to hide. The same seed gives the same places on every device.
class Volley : public Component {
public:
    void describe(Fields& f) override;
    void enabled() override;
    void disabled() override;
    void destroyed() override;
    void step() override;

    void seed(int seed) { _random.seed(static_cast<uint64_t>(seed)); }
    void pause(bool paused) { _isPaused = paused; }  // those that are out go on
    void fill();                                     // makes them all, on its own layer
    void setArea(Vec2 area) { _area = area; }
    const std::vector<Ref<Object>>& things() const { return _things; }

private:
    void show(int count);
    Vec2 placeOf(int thing, int count);

    Ref<Object> _thing;       // the template, which is hidden
    int _most = 10;           // so many at the same time; then the oldest one is taken again
    int _first = 0;           // at once when it begins
    int _count = 1;           // then each time
    float _interval = 0.5f;   // seconds
    float _seconds = 4;       // in which they come
    bool _keepsBeat = false;  // what was left of the interval when it was hidden counts the next time
    Vec2 _area;               // half the width and height of where they come
    float _radius = 0;        // in place of that: of a ball, so that more come near its middle
    float _apart = 0;         // units between those of one time, in place of chance
    float _tilt = 0;          // degrees to either side
    const Sound* _clip = nullptr;

    std::vector<Ref<Object>> _things;
    Random _random;
    size_t _next = 0;
    float _time = 0, _left = 0;
    bool _hasRun = false, _isPaused = false;
};

}  // namespace Game

#pragma once
#include "match/arena/MapSubComponent.h"

#include <vector>

class MapBomb;

// Tosses bombs in all directions, slowly at first, then faster and faster down to its shortest interval.
class MapBoomCreater : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void firstRun() override { _tempCreateTime = _maxCreateTime; }
    void step() override;
    void ResetMap() override;
    void CreateBomb();

private:
    MapBomb& takeBomb();

    float _maxCreateTime = 5, _reduceTime = 0.5f, _minCreateTime = 2;  // seconds
    float _tempCreateTime = 0;                                         // the interval now
    float _tempTime = 0;                                               // since the last bomb
    Ref<MapBomb> _bombTemplate;
    std::vector<Ref<MapBomb>> _bombList;
    float _power = 1000;  // of the throw, for one step
};

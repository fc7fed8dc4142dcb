#pragma once
#include "match/arena/MapSubComponent.h"

// Shows something for a while and hides it for a while, in turns: the jets of a sprinkler. What they do to
// fighters is their own business. Each round begins with them off.
class MapFountain : public MapSubComponent {
public:
    void describe(Fields& f) override;
    void step() override;
    void ResetMap() override;

private:
    void ShowEffect(bool active) { _objShow->show(active); }

    float _showTime = 3, _intervalTime = 3;  // seconds on and off
    Ref<Object> _objShow;
    float _tempTime = 0;  // seconds since the last change
    bool _isFountain = false;
};

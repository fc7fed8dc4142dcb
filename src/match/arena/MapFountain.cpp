#include "match/arena/MapFountain.h"

namespace {
const Registered<MapFountain> registered("MapFountain");
}

void MapFountain::describe(Fields& f) {
    f("_showTime", _showTime)("_intervalTime", _intervalTime)("_objShow", _objShow);
}

void MapFountain::step() {
    if (!decides()) return;
    _tempTime += Clock::step;
    if (_tempTime + Clock::moment >= (_isFountain ? _showTime : _intervalTime)) turn(!_isFountain);
}

void MapFountain::turn(bool on) {
    _tempTime = 0;
    _isFountain = on;
    _objShow->show(on);
}

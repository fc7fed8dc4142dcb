#include "match/arena/MapFountain.h"

namespace {
const Registered<MapFountain> registered("MapFountain");
}

void MapFountain::describe(Fields& f) {
    f("_showTime", _showTime)("_intervalTime", _intervalTime)("_objShow", _objShow);
    f.operation("ShowEffect", &MapFountain::ShowEffect);
}

void MapFountain::step() {
    if (!decides()) return;
    _tempTime += Clock::step;
    if (_tempTime + Clock::moment < (_isFountain ? _showTime : _intervalTime)) return;
    _tempTime = 0;
    _isFountain = !_isFountain;
    announce(&MapFountain::ShowEffect, _isFountain);
}

void MapFountain::ResetMap() {
    _tempTime = 0;
    _isFountain = false;
    ShowEffect(false);
}

#include "match/arena/MapUFO.h"

#include "engine/draw/Particles.h"

namespace {
const Registered<MapUFO> registered("MapUFO");
}

void MapUFO::describe(Fields& f) {
    f("_minPosX", _minPosX)("_maxPosX", _maxPosX)("_moveSpeed", _moveSpeed);
    f("_moveTime", _moveTime)("_stayTime", _stayTime)("_objLight", _objLight)("_lightEffect", _lightEffect);
    f.operation("ShowLight", &MapUFO::ShowLight);
}

void MapUFO::step() {
    if (!decides()) return;
    _tempTime -= Clock::step;
    if (_tempTime <= Clock::moment) {
        _isStay = !_isStay;
        _tempTime = _isStay ? _stayTime : _moveTime;
        announce(&MapUFO::ShowLight, _isStay);
    } else if (!_isStay) {
        patrol();
    }
}

void MapUFO::patrol() {
    object().moveOwn(_moveSpeed * (_isLeft ? -Clock::step : Clock::step));
    const float x = object().position().x;
    if (_isLeft ? x <= _minPosX : x >= _maxPosX) _isLeft = !_isLeft;
}

void MapUFO::ShowLight(bool on) {
    _objLight->show(on);
    if (on) _lightEffect->play();
    else _lightEffect->stop();
}

void MapUFO::ResetMap() {
    _tempTime = _moveTime;
    ShowLight(false);
}

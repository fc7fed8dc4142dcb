#include "match/arena/MapWind.h"

namespace {
const Registered<MapWind> registered("MapWind");
}

void MapWind::describe(Fields& f) {
    f("_startTime", _startTime)("_stateTime", _stateTime)("_offestX", _offestX);
    f("_whirlwind", _whirlwind)("_windines", _windines);
    f.operation("ChangeWindActive", &MapWind::ChangeWindActive);
}

void MapWind::step() {
    if (!decides()) return;
    _curTime -= Clock::step;
    if (!_cooling) {
        _cooling = true;
        announce(&MapWind::ChangeWindActive, _windIndex++);
    } else if (_curTime <= Clock::moment) {
        _cooling = false;
        _curTime = _stateTime;
    }
}

void MapWind::ChangeWindActive(int index) {
    if (index < 0 || _whirlwind.empty()) return;
    const size_t blowing = static_cast<size_t>(index) % _whirlwind.size();
    for (size_t i = 0; i < _whirlwind.size(); ++i) _whirlwind[i]->show(i == blowing);
    if (_whirlwind.size() < 2) return;  // the stream has nowhere to come from

    const bool toLeft = blowing == 0;
    const float from = _whirlwind[toLeft ? 1 : 0]->position().x;
    const auto way = static_cast<float>(toLeft ? -_offestX : _offestX);
    _windines->setLocalRotation(Rotation::aboutZ(toLeft ? 180 : 0));
    _windines->setPosition(Vec2(from + way, _windines->position().y));
    _windines->show();
}

void MapWind::SetWindHide() {
    for (const Ref<Object>& whirlwind : _whirlwind) whirlwind->hide();
    _windines->hide();
}

void MapWind::ResetMap() {
    _cooling = true;
    _curTime = _startTime;
    _windIndex = 0;
    SetWindHide();
}

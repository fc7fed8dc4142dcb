#include "match/arena/MapBoomCreater.h"

#include "engine/physics/Body.h"
#include "match/arena/MapBomb.h"

#include <algorithm>

namespace {
const Registered<MapBoomCreater> registered("MapBoomCreater");
}

void MapBoomCreater::describe(Fields& f) {
    f("_maxCreateTime", _maxCreateTime)("_reduceTime", _reduceTime)("_minCreateTime", _minCreateTime);
    f("_bombTemplate", _bombTemplate)("_power", _power);
}

void MapBoomCreater::step() {
    if (!decides()) return;
    _tempTime += Clock::step;
    if (_tempTime <= _tempCreateTime) return;
    _tempCreateTime = std::max(_tempCreateTime - _reduceTime, _minCreateTime);
    _tempTime = 0;
    CreateBomb();
}

void MapBoomCreater::CreateBomb() {
    MapBomb& bomb = takeBomb();
    bomb.object().setPosition(object().position());
    bomb.object().show();
    bomb.selfRigidbody2D->addForce(the<Random>().inCircle() * _power);
}

MapBomb& MapBoomCreater::takeBomb() {
    for (const Ref<MapBomb>& it : _bombList)
        if (!it->object().isShown()) return *it;
    _bombList.emplace_back(make(&_bombTemplate->object(), &object())->get<MapBomb>());
    return *_bombList.back();
}

// The time since the last bomb runs on.
void MapBoomCreater::ResetMap() {
    _tempCreateTime = _maxCreateTime;
    for (const Ref<MapBomb>& it : _bombList) it->object().hide();
}

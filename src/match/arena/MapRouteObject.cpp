#include "match/arena/MapRouteObject.h"

#include "match/state/GameManager.h"

namespace {
const Registered<MapRouteObject> registered("MapRouteObject");
constexpr float near = 0.1f;  // units
}  // namespace

void MapRouteObject::describe(Fields& f) {
    f("_routes", _routes)("_moveSpeed", _moveSpeed)("_useRotate", _useRotate)("_waitsForGo", _waitsForGo);
}

void MapRouteObject::firstRun() {
    _initPosition = object().localPosition();
    if (_routes.empty()) return object().hide();
    for (const Ref<Object>& point : _routes) _positions.push_back(point->position());
    approach(0);
}

void MapRouteObject::approach(size_t index) {
    _index = index;
    _isNearly = false;
    _movePos = Vec3((Vec2(_positions[index]) - object().position2()).normalized() * _moveSpeed);
}

void MapRouteObject::step() {
    if (!decides() || _positions.empty()) return;
    if (_waitsForGo && GameManager::Instance() && GameManager::Instance()->IsGameReadying) return;
    if (!_isNearly) {
        _isNearly = distance(object().position2(), Vec2(_positions[_index])) < near;
        return object().move(_movePos);
    }
    object().setPosition(_positions[_index]);
    if (_useRotate) object().setRotation(_routes[_index]->rotation());
    approach((_index + 1) % _positions.size());
}

void MapRouteObject::ResetMap() {
    if (_positions.empty()) return;
    object().setLocalPosition(_initPosition);
    approach(0);
}

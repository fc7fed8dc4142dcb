#include "match/arena/MapJumpObject.h"

#include "match/arena/SceneEffectPool.h"

namespace {
const Registered<MapJumpObject> registered("MapJumpObject");
constexpr int rest = 10;  // steps
}  // namespace

void MapJumpObject::describe(Fields& f) {
    f("jumpY", jumpY)("_effectPool", _effectPool);
}

void MapJumpObject::step() {
    if (_rests > 0) --_rests;
}

float MapJumpObject::push() {
    if (_rests > 0) return 0;
    _rests = rest;
    return jumpY;
}

void MapJumpObject::PlayEffect(Vec3 position) {
    if (_effectPool) _effectPool->ShowEffect(position);
}

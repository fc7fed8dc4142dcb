#include "match/arena/MapJumpObject.h"

#include "match/arena/SceneEffectPool.h"

namespace {
const Registered<MapJumpObject> registered("MapJumpObject");
}

void MapJumpObject::describe(Fields& f) {
    f("jumpY", jumpY)("_effectPool", _effectPool);
}

void MapJumpObject::PlayEffect(Vec3 position) {
    if (_effectPool) _effectPool->ShowEffect(position);
}

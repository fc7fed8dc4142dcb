#include "match/arena/MapJumpObject.h"

namespace {
const Registered<MapJumpObject> registered("MapJumpObject");
}

void MapJumpObject::PlayEffect(Vec3 position) {
    if (_effect) instantiate(_effect.get(), position);
}

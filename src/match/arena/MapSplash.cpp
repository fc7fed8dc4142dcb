#include "match/arena/MapSplash.h"

#include "engine/physics/Collider.h"
#include "match/arena/SceneEffectPool.h"
#include "match/fighter/BodyPart.h"

namespace {
const Registered<MapSplash> registered("MapSplash");
constexpr double between = 0.4;  // seconds; a fighter has many parts
}  // namespace

void MapSplash::triggerEnter(Collider& other) {
    const double now = the<Clock>().seconds();
    if (now < _next || !isPartOfFighter(other.object())) return;
    _next = now + between;
    _effectPool->ShowEffect({other.object().position().x, object().position().y});
}

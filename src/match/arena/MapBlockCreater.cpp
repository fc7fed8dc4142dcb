#include "match/arena/MapBlockCreater.h"

#include "match/arena/MovibleObject.h"
#include "match/arena/SceneObjectPool.h"

namespace {

const Registered<MapBlockCreater> registered("MapBlockCreater");

template <class T> const T& anyOf(const std::vector<T>& all) {
    return all[static_cast<size_t>(the<Random>().range(0, static_cast<int>(all.size())))];
}

}  // namespace

void MapBlockCreater::describe(Fields& f) {
    f("intervalTime", intervalTime)("spawnPoints", spawnPoints)("sceneObjectPools", sceneObjectPools);
}

void MapBlockCreater::step() {
    if (!decides()) return;
    _tempTime += Clock::step;
    if (_tempTime + Clock::moment < intervalTime) return;
    _tempTime = 0;
    if (!spawnPoints.empty() && !sceneObjectPools.empty()) place();
}

// A block goes back to the place that it remembers as soon as it is shown.
void MapBlockCreater::place() {
    Object& block = anyOf(sceneObjectPools)->GetPooledObject(this);
    block.setPosition(anyOf(spawnPoints));
    block.get<MovibleObject>()->ReCachePos();
    block.show();
}

void MapBlockCreater::ResetMap() {
    for (const Ref<SceneObjectPool>& pool : sceneObjectPools) pool->ResetObjectPool();
    _tempTime = 0;
}

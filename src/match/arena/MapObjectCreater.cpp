#include "match/arena/MapObjectCreater.h"

#include "match/arena/SceneObjectPool.h"

#include <algorithm>

namespace {
const Registered<MapObjectCreater> registered("MapObjectCreater");
}

void MapObjectCreater::step() {
    if (!decides()) return;
    _tempTime += Clock::step;
    if (_tempTime <= _createTime || std::ranges::count_if(_objectList, &Object::isShown) >= _most) return;
    _tempTime = 0;
    CreateObject();
}

void MapObjectCreater::CreateObject() {
    Object* thing = firstHidden(_objectList);
    if (!thing) thing = _objectList.emplace_back(make(_objectTemplate.get(), &object())).get();
    thing->setPosition(object().position());
    thing->show();
}

// The first one of the new round comes at once.
void MapObjectCreater::ResetMap() {
    for (const Ref<Object>& thing : _objectList) thing->hide();
    _tempTime = _createTime;
}

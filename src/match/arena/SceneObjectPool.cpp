#include "match/arena/SceneObjectPool.h"

namespace {
const Registered<SceneObjectPool> registered("SceneObjectPool");
}

Object& SceneObjectPool::GetPooledObject() {
    for (const Ref<Object>& it : _instanceList)
        if (!it->isShown()) return *it;
    Object* made = instantiate(_objectTemplate.get(), &object());
    _instanceList.emplace_back(made);
    return *made;
}

void SceneObjectPool::ResetObjectPool() {
    for (const Ref<Object>& it : _instanceList) it->hide();
}

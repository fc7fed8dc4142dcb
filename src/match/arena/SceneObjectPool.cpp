#include "match/arena/SceneObjectPool.h"

#include "match/state/Announcing.h"

namespace {
const Registered<SceneObjectPool> registered("SceneObjectPool");
}

Object* firstHidden(const std::vector<Ref<Object>>& things) {
    for (const Ref<Object>& it : things)
        if (!it->isShown()) return it.get();
    return nullptr;
}

Object& SceneObjectPool::GetPooledObject(const Announcing* maker) {
    if (Object* unused = firstHidden(_instanceList)) return *unused;
    const Object* original = _objectTemplate.get();
    Object* made = maker ? maker->make(original, &object()) : instantiate(original, &object());
    _instanceList.emplace_back(made);
    return *made;
}

void SceneObjectPool::ResetObjectPool() {
    for (const Ref<Object>& it : _instanceList) it->hide();
}

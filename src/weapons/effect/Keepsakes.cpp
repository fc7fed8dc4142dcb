#include "weapons/effect/Keepsakes.h"

#include <utility>

namespace Game {

void Keepsakes::give(Object& part) {
    if (!original) return;
    for (const Ref<Object>& given : _given) {
        if (!given || given->parent() != &part) continue;
        given->hide();
        return given->show();
    }
    _given.emplace_back(instantiate(original.get(), &part));
}

void Keepsakes::takeBack() {
    for (const Ref<Object>& given : std::exchange(_given, {}))
        if (given) given->destroy();
}

}  // namespace Game

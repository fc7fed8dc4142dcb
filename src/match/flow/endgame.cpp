#include "match/flow/endgame.h"

namespace {
const Registered<endgame> registered("endgame");
}

void endgame::SetEnable(bool isEnable) {
    stop = !isEnable;
    for (const Ref<Collider>& collider : _colliders) collider->setEnabled(isEnable);
}

#include "match/fighter/Head.h"

namespace {
const Registered<Head> registered("Head");
}

void Head::describe(Fields& f) {
    f("playerDirectionParent", playerDirectionParent)("_turned", _turned);
}

void Head::created() {
    _playerDirection = playerDirectionParent->get<IPlayerDirection>();
    _renderer = object().getBelow<Sprite>();
}

void Head::step() {
    const float x = _playerDirection->GetDirectionX();
    if (x != 0) SetHeadRotate(x > 0);
}

void Head::SetHeadRotate(bool right) {
    if (_renderer->flipX == !right) return;
    _renderer->flipX = !right;
    for (const Ref<Object>& part : _turned) {
        const Vec3 size = part->localScale();
        part->setLocalScale({-size.x, size.y, size.z});
    }
}

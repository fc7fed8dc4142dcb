#include "match/fighter/Head.h"

namespace {
const Registered<Head> registered("Head");
constexpr int calm = 6;  // steps without a turn
}  // namespace

void Head::describe(Fields& f) {
    f("playerDirectionParent", playerDirectionParent)("_turned", _turned);
}

void Head::created() {
    _playerDirection = playerDirectionParent->get<IPlayerDirection>();
    _renderer = object().getBelow<Sprite>();
    _restLooksLeft = looksLeft();
}

void Head::step() {
    ++_sinceTurn;
    const float x = _playerDirection->GetDirectionX();
    if (x != 0) SetHeadRotate(x > 0);
    if (_sinceTurn >= calm) turnRest();
}

void Head::SetHeadRotate(bool right) {
    if (_renderer->flipX == !right) return;
    _renderer->flipX = !right;
    if (std::exchange(_sinceTurn, 0) >= calm) turnRest();
}

// A computer right above his enemy looks to another side in every step. His face and hat would flicker.
void Head::turnRest() {
    if (std::exchange(_restLooksLeft, looksLeft()) == looksLeft()) return;
    for (const Ref<Object>& part : _turned) {
        const Vec3 size = part->localScale();
        part->setLocalScale({-size.x, size.y, size.z});
    }
}

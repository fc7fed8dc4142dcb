#include "match/fighter/Head.h"

namespace {
const Registered<Head> registered("Head");
constexpr int calm = 8;  // steps without a turn of the head
}  // namespace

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
    if (_untilCalm > 0 && --_untilCalm == 0) turnRest();
}

void Head::SetHeadRotate(bool right) {
    if (_renderer->flipX == !right) return;
    _renderer->flipX = !right;
    if (_untilCalm == 0) turnRest();
    _untilCalm = calm;
}

void Head::turnRest() {
    for (const Ref<Object>& part : _turned) {
        const Vec3 size = part->localScale();
        part->setLocalScale({looksLeft() ? -std::abs(size.x) : std::abs(size.x), size.y, size.z});
    }
}

#include "screens/framework/GridLayoutScroll.h"

#include "engine/time/Calls.h"

namespace {
const Registered<UI::Common::GridLayoutScroll> registered("GridLayoutScroll");
constexpr float layoutTime = 0.05f;  // seconds
}  // namespace

namespace UI::Common {

void GridLayoutScroll::describe(Fields& f) {
    f("viewPort", viewPort)("content", content);
    f.operation("scrollToByLeftUp", &GridLayoutScroll::scrollToChild);
}

void GridLayoutScroll::scrollToByLeftUp(Object* target) {
    _target = target;
    the<Calls>().after(layoutTime, this, [this] { scroll(); }, true);
}

void GridLayoutScroll::scroll() {
    if (!_target) return;
    Vec3 place = content->object().localPosition();
    place.y = viewPort->box().center().y - _target->localPosition().y;
    content->object().setLocalPosition(place);
    _target = nullptr;
}

}  // namespace UI::Common

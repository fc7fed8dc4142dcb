#include "engine/widgets/Graphic.h"

#include "engine/widgets/Rect.h"

namespace engine {

namespace {
const Registered<TouchCatcher> registered("TouchCatcher");
}

void Graphic::describe(Fields& f) {
    f("color", color)("touchable", touchable)("grey", grey);
}

bool Graphic::covers(Vec2 own) const {
    return Rect::boxOf(object()).contains(own);
}

}  // namespace engine

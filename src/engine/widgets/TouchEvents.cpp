#include "engine/widgets/TouchEvents.h"

namespace engine {

namespace {
const Registered<TouchEvents> registered("TouchEvents");
}

void TouchEvents::describe(Fields& f) {
    f("down", down)("up", up)("click", click)("drag", drag);
}

}  // namespace engine

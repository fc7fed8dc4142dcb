#include "engine/widgets/Button.h"

namespace engine {

namespace {
const Registered<Button> registered("Button");
}

void Button::describe(Fields& f) {
    Control::describe(f);
    f("click", click);
}

void Button::touchClick(const Touch&) {
    if (isClicked()) click.raise();
}

}  // namespace engine

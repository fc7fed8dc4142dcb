#include "engine/widgets/Button.h"

namespace engine {

namespace {
const Registered<Button> registered("Button");
}

void Button::describe(Fields& f) {
    Control::describe(f);
    f("click", click)("silent", _silent)("leadsBack", leadsBack);
}

void Button::touchClick(const Touch&) {
    if (!isClicked()) return;
    if (!_silent) sound("click");
    click.raise();
}

}  // namespace engine

#include "screens/framework/ButtonRebound.h"

#include "screens/framework/Effect.h"

namespace {
const Registered<UI::Common::ButtonRebound> registered("ButtonRebound");
}

namespace UI::Common {

void ButtonRebound::describe(Fields& f) {
    f("onClick", onClick).operation("btnClick", &ButtonRebound::btnClick);
}

void ButtonRebound::btnClick() {
    Effect::rebound(&object(), [this] { onClick(); });
}

}  // namespace UI::Common

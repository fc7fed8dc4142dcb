#include "screens/framework/SafeButton.h"

#include "engine/time/Calls.h"

namespace {
const Registered<SafeButton> registered("SafeButton");
constexpr float guardTime = 0.5f;  // seconds
}  // namespace

void SafeButton::touch() {
    _isTouching = true;
    the<Calls>().after(guardTime, this, [this] { _isTouching = false; }, true);
}

#include "match/controls/Shortcut.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Input.h"

#include <algorithm>

namespace {
const Registered<Shortcut> registered("Shortcut");
}

void Shortcut::frame() {
    if (the<Clock>().frame() <= 0) return;
    if (std::ranges::none_of(_keys, [](const std::string& key) { return the<Input>().wentDown(key); }))
        return;
    if (Button* button = object().get<Button>(); button && button->counts() && button->isUsable())
        button->click.raise();
}

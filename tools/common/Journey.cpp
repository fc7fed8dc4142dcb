#include "common/Journey.h"

namespace {
constexpr float popped = 0.6f;  // seconds until the pieces of a page stand
}

void Journey::play() {
    learn();
}

void Journey::learn() {
    _thumbs.sees("Canvas/PrivacyDialog");
    _thumbs.wait(popped);
    show("privacy");
    _thumbs.tap("Canvas/PrivacyDialog/panel/answers/yes");
    _thumbs.wait(popped);
    show("title");
    _thumbs.tap("Canvas/start/go");
    _thumbs.wait(popped);
    show("controls");
    _thumbs.tap("Canvas/ToastUI/ControlModeDialog/root/panel/choices/left");
    _thumbs.wait(popped);
    show("walk");
    _thumbs.push("Canvas/controls/left/ring", {1, 0}, 2.2f);
    show("jump");
    _thumbs.push("Canvas/controls/left/ring", {0, 1}, 1.5f);
    _thumbs.sees("Canvas/skill");
    show("fight");
    _thumbs.fightUntil("Canvas/end");
    _thumbs.wait(1);
    show("tutorial done");
    _thumbs.tap("Canvas/end/home");
    _thumbs.wait(popped);
    show("home");
}

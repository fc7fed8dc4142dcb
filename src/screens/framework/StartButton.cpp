#include "screens/framework/StartButton.h"

#include "engine/assets/Style.h"
#include "engine/widgets/Rect.h"

namespace {
const Registered<StartButton> registered("StartButton");
constexpr float downTime = 0.3f;  // seconds
}  // namespace

void StartButton::describe(Fields& f) {
    f("imgClick", imgClick)("imgClicked", imgClicked)("_tranText", _tranText);
    f("_immediateTrigger", _immediateTrigger)("goEvent", goEvent);
    f.operation("btnGo", &StartButton::btnGo).operation("release", &StartButton::release);
}

void StartButton::created() {
    imgClicked->hide();
}

void StartButton::btnGo() {
    if (_isClicked) return;
    showPressed(true);
    callLater("release", downTime);
    if (_immediateTrigger) goEvent();
}

void StartButton::release() {
    showPressed(false);
    if (!_immediateTrigger && counts()) goEvent();  // else the page was left meanwhile
}

void StartButton::showPressed(bool pressed) {
    _isClicked = pressed;
    imgClick->show(!pressed);
    imgClicked->show(pressed);
    const float sink = the<Style>().number("controls.sink");
    _tranText->setAnchored(_tranText->anchored() + Vec2(0, pressed ? -sink : sink));
}

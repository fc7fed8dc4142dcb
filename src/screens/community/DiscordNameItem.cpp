/*
 * Runs a line of names through a strip in an endless loop, which `OnShow` starts afresh and
 * `OnHide` stops.
 */
#include "screens/community/DiscordNameItem.h"

#include "engine/time/Tween.h"

namespace {

const Registered<DiscordNameItem> registered("DiscordNameItem");

constexpr Vec2 belowCell{0, -40};
constexpr float secondsPerRun = 5;

}  // namespace

std::string DiscordNameItem::parted(const std::string& credit, const char* by) {
    std::string names;
    for (const char c : credit) names += c == '|' ? by : std::string(1, c);
    return names;
}

void DiscordNameItem::describe(Fields& f) {
    f("_transName", _transName)("_txtName", _txtName)("_transSelf", _transSelf)("_startPos", _startPos);
}

void DiscordNameItem::OnShow(const std::string& credit) {
    // Going to the end first makes the result independent of the old place: among four siblings
    // the strip moves to index 3, then to 2, just below the topmost.
    object().setLast();
    object().setIndex(static_cast<int>(object().index()) - 1);
    _transSelf->setAnchored(belowCell);
    _txtName->set(parted(credit, " | "));
    _transName->setAnchored(_startPos);
    killTweens(_transName->object());
    object().show();
    // The text must be set before its width is read. A width of 200 runs from x 100 to -200 in 5
    // seconds; longer texts run faster.
    moveXTo(*_transName, -_txtName->width(), secondsPerRun).ease(Ease::linear).loop();
}

void DiscordNameItem::OnHide() {
    killTweens(_transName->object());
    object().hide();
}

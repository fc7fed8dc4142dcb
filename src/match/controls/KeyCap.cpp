#include "match/controls/KeyCap.h"

#include "engine/draw/Writing.h"
#include "engine/widgets/Rect.h"

#include <algorithm>

namespace {

const Registered<KeyCap> registered("KeyCap");

constexpr std::string_view arrows[] = {"Right", "Up", "Left", "Down"};  // a quarter turn apart
constexpr const char* arrowLetters[] = {"→", "↑", "←", "↓"};
constexpr float letter = 0.55f, arrow = 0.42f, overLip = 0.05f;  // parts of its height

}  // namespace

void KeyCap::describe(Fields& f) {
    Graphic::describe(f);
    f("key", _key)("cap", _cap)("arrow", _arrow)("ink", _ink)("held", _held);
}

std::string KeyCap::label() const {
    const auto* way = std::ranges::find(arrows, _key);
    return way != std::end(arrows) ? arrowLetters[way - arrows] : Input::labelOf(_key);
}

std::string KeyCap::inText(const Object& control) {
    std::string labels;
    if (areSeen())
        for (const KeyCap* cap : control.allBelow<KeyCap>(Hidden::include)) labels += cap->label();
    return labels.empty() ? labels : " (" + labels + ")";
}

void KeyCap::draw(Painter& painter, const Affine& place, const View& view) {
    if (!areSeen() || !_cap || !_arrow) return;
    const Box room = Rect::boxOf(object());
    const float height = room.size().y;
    const auto put = [&](const Picture& picture, Vec2 at, float size, float degrees, Color tint) {
        const float scale = size / picture.size().y;
        const Affine turned{Vec2(scale, 0).rotated(degrees), Vec2(0, scale).rotated(degrees), at};
        painter.picture(picture, place * turned, {.tint = tint.withAlpha(view.alpha)});
    };
    put(*_cap, room.center(), height, 0, the<Input>().isHeld(_key) ? _held : color);

    const Vec2 middle = room.center() + Vec2(0, overLip * height);
    if (const auto* way = std::ranges::find(arrows, _key); way != std::end(arrows))
        return put(*_arrow, middle, arrow * height, 90 * static_cast<float>(way - arrows), _ink);
    const TextLook look{.size = letter * height, .color = _ink.withAlpha(view.alpha), .align = Align::center};
    const std::string letters = label();
    const Vec2 half(room.size().x, the<Writing>().measure(letters, look).y / 2);
    the<Writing>().write(painter, letters, look, {middle - half, middle + half}, place);
}

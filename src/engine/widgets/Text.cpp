#include "engine/widgets/Text.h"

#include "engine/assets/Style.h"
#include "engine/store/Language.h"

#include <algorithm>

namespace engine {

namespace {
const Registered<Text> registered("Text");
}

Text::Text() {
    touchable = false;
    if (App::running()) color = *the<Style>().color("ink");
}

void Text::describe(Fields& f) {
    Graphic::describe(f);
    f("text", _text)("key", _key)("size", size)("align", align)("lines", lines)("outline", outline)(
        "outlineColor", outlineColor);
}

void Text::set(std::string text) {
    _text = std::move(text);
    _key.clear();
}

const std::string& Text::shown() const {
    if (_key.empty()) return _text;
    const Language& language = the<Language>();
    if (_language != language.current()) {
        const std::string* text = language.find(_key);
        _translated = formatText(text ? *text : _key, _values);
        _language = language.current();
    }
    return _translated;
}

TextLook Text::look() const {
    return {.size = size,
            .color = color,
            .outline = outline,
            .outlineColor = outlineColor,
            .align = align.x < 0.25f   ? Align::left
                     : align.x > 0.75f ? Align::right
                                       : Align::center};
}

Vec2 Text::contentSize(float width) const {
    return the<Writing>().measure(shown(), look(), lines ? width : 0);
}

float Text::widthOf(const std::string& words) const {
    TextLook how = look();
    how.size = fittingSize(Rect::boxOf(object()).size());
    return the<Writing>().measure(words, how).x;
}

float Text::fittingSize(Vec2 room) const {
    if (room.x <= 0 || shown().empty()) return size;
    if (_fitted.text == shown() && _fitted.room == room && _fitted.size == size) return _fitted.result;
    const float smallest = std::min(size, the<Style>().number("text.small"));
    const float result =
        lines ? the<Writing>().fittingSize(shown(), look(), room, smallest)
              : std::clamp(size * room.x / std::max(1.0f, the<Writing>().measure(shown(), look()).x),
                           smallest, size);
    _fitted = {shown(), room, size, result};
    return result;
}

void Text::draw(Painter& painter, const Affine& place, const View& view) {
    const std::string& text = shown();
    if (text.empty()) return;
    const Box room = Rect::boxOf(object());
    TextLook how = look();
    how.size = fittingSize(room.size());
    how.color.a *= view.alpha;
    // A single line is written around its point, so that it is never broken.
    const float width = lines ? room.size().x : 0, x = room.min.x + (room.size().x - width) * align.x;
    const float height = the<Writing>().measure(text, how, width).y;
    const float top = room.max.y - (room.size().y - height) * (1 - align.y);
    the<Writing>().write(painter, text, how, {{x, top - height}, {x + width, top}}, place);
}

}  // namespace engine

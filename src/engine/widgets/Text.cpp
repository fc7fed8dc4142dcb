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
    if (const Color* ink = App::running() ? the<Style>().color("ink") : nullptr) color = *ink;
}

void Text::describe(Fields& f) {
    Graphic::describe(f);
    f("text", _text)("key", _key)("size", size)("align", align)("lines", lines)("outline", outline);
    f("outlineColor", outlineColor);
}

void Text::set(std::string text) {
    setWords({}, {}, {});
    _text = std::move(text);
}

void Text::setWords(std::string key, std::vector<Value> values, std::function<std::string()> words) {
    _key = std::move(key);
    _values = std::move(values);
    _words = std::move(words);
    _language.clear();
}

const std::string& Text::shown() const {
    if (_key.empty() && !_words) return _text;
    const Language& language = the<Language>();
    if (_language != language.current()) {
        const std::string* text = language.find(_key);
        _translated = _words ? _words() : formatText(text ? *text : _key, _values);
        _language = language.current();
    }
    return _translated;
}

TextLook Text::look(float size) const {
    return {.size = size,
            .color = color,
            .outline = outline,
            .outlineColor = outlineColor,
            .align = align.x < 0.25f   ? Align::left
                     : align.x > 0.75f ? Align::right
                                       : Align::center};
}

const Text::Laid& Text::lay(Vec2 room, Laid& laid) const {
    const std::string& text = shown();
    if (laid.text == text && laid.room == room && laid.size == size && laid.lines == lines) return laid;
    laid = {text, room, size, size, {}, lines};
    Writing& writing = the<Writing>();
    const float smallest = std::min(size, the<Style>().number("text.small"));
    const Vec2 whole = writing.measure(text, look(size), lines ? room.x : 0);
    if (room.x > 0 && lines && room.y > 0)
        laid.fitting = writing.fittingSize(text, look(size), room, smallest);
    else if (room.x > 0 && whole.x > room.x) laid.fitting = std::max(smallest, size * room.x / whole.x);
    laid.taken = laid.fitting == size ? whole : writing.measure(text, look(laid.fitting), lines ? room.x : 0);
    return laid;
}

Vec2 Text::contentSize(float width) const {
    return lay({lines ? width : 0, 0}, _asked).taken;
}

bool Text::fits() const {
    const Vec2 room = Rect::boxOf(object()).size(), taken = lay(room, _drawn).taken;
    constexpr float hair = 0.5f;
    return (room.x <= 0 || taken.x <= room.x + hair) && (!lines || room.y <= 0 || taken.y <= room.y + hair);
}

float Text::widthOf(const std::string& words) const {
    const float now = lay(Rect::boxOf(object()).size(), _drawn).fitting;
    return the<Writing>().measure(words, look(now)).x;
}

void Text::draw(Painter& painter, const Affine& place, const View& view) {
    if (shown().empty()) return;
    const Box room = Rect::boxOf(object());
    const Laid& laid = lay(room.size(), _drawn);
    TextLook how = look(laid.fitting);
    how.color.a *= view.alpha;
    // A single line is written around a point, so that it is never broken.
    const float width = lines ? room.size().x : 0, x = room.min.x + (room.size().x - width) * align.x;
    const float top = room.max.y - (room.size().y - laid.taken.y) * (1 - align.y);
    the<Writing>().write(painter, laid.text, how, {{x, top - laid.taken.y}, {x + width, top}}, place);
}

}  // namespace engine

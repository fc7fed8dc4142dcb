#include "engine/assets/Style.h"

#include "engine/assets/Resources.h"

#include <cctype>
#include <cstdlib>

namespace engine {

bool parseColor(std::string_view text, Color& color) {
    if (text.starts_with("#")) text.remove_prefix(1);
    else if (text.starts_with("0x")) text.remove_prefix(2);
    else return false;
    if (text.size() != 6 && text.size() != 8) return false;
    for (const char c : text)
        if (!std::isxdigit(static_cast<unsigned char>(c))) return false;
    unsigned long bits = std::strtoul(std::string(text).c_str(), nullptr, 16);
    if (text.size() == 6) bits = bits << 8 | 255;
    const auto part = [&](int shift) { return static_cast<float>(bits >> shift & 255) / 255.0f; };
    color = {part(24), part(16), part(8), part(0)};
    return true;
}

void Style::load() {
    _sheet = readData("Settings/style");
    const auto collect = [&](const Value& group, const std::string& prefix, const auto& again) -> void {
        for (const auto& [name, value] : group.asRecord()) {
            Color c;
            if (value.isRecord()) again(value, prefix + name + ".", again);
            else if (value.isText() && parseColor(value.asText(), c)) _colors.emplace_back(prefix + name, c);
        }
    };
    collect(_sheet, "", collect);
}

const Color* Style::color(std::string_view name) const {
    for (const auto& [known, color] : _colors)
        if (known == name || (known.ends_with(name) && known[known.size() - name.size() - 1] == '.'))
            return &color;
    return nullptr;
}

const Value& Style::operator[](std::string_view path) const {
    const Value* at = &_sheet;
    while (!path.empty()) {
        const size_t dot = path.find('.');
        at = &(*at)[path.substr(0, dot)];
        path = dot == path.npos ? std::string_view() : path.substr(dot + 1);
    }
    return *at;
}

float Style::number(std::string_view path, float fallback) const {
    return static_cast<float>((*this)[path].asNumber(fallback));
}

}  // namespace engine

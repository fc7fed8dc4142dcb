#include "engine/base/Texts.h"

#include <fmt/format.h>

namespace engine {

namespace {

std::string withDigits(int64_t whole, size_t least) {
    std::string digits = std::to_string(whole);
    const size_t sign = whole < 0;
    if (digits.size() < least + sign) digits.insert(sign, least + sign - digits.size(), '0');
    return digits;
}

std::string withDecimals(double number, size_t decimals) {
    const std::string text = fmt::format("{:.{}f}", number, decimals);
    return text.find_first_of("123456789") == text.npos && text[0] == '-' ? text.substr(1) : text;
}

// `form` is "00", "0.0", "D2" or "F1".
std::optional<std::string> number(const Value& value, std::string_view form) {
    const std::string_view whole = form.substr(0, form.find('.')), rest = form.substr(whole.size());
    const auto zeros = [](std::string_view part) { return part.find_first_not_of('0') == part.npos; };
    if (!whole.empty() && zeros(whole) && zeros(rest.substr(!rest.empty())))
        return rest.empty() ? withDigits(std::llrint(value.asNumber()), whole.size())
                            : withDecimals(value.asNumber(), rest.size() - 1);
    const std::optional<unsigned> count = parseNumber<unsigned>(form.substr(1));
    if (!count || *count > 20) return {};
    switch (form[0]) {
        case 'D': return withDigits(value.asWhole(), *count);
        case 'F': return withDecimals(value.asNumber(), *count);
        default: return {};
    }
}

std::optional<std::string> fill(std::string_view place, const std::vector<Value>& values) {
    const size_t colon = place.find(':');
    const std::optional<size_t> index = parseNumber<size_t>(place.substr(0, colon));
    if (!index || *index >= values.size()) return {};
    const Value& value = values[*index];
    if (value.isText()) return value.asText();
    if (value.isNumber() && colon != place.npos && colon + 1 < place.size())
        return number(value, place.substr(colon + 1));
    return value.isNumber() && !value.isWhole() ? fmt::format("{}", value.asNumber()) : value.write();
}

}  // namespace

std::string formatText(std::string_view text, const std::vector<Value>& values) {
    std::string out;
    for (size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        const bool brace = c == '{' || c == '}';
        if (brace && i + 1 < text.size() && text[i + 1] == c) ++i;
        else if (const size_t end = text.find('}', i); c == '{' && end != text.npos)
            if (const auto filled = fill(text.substr(i + 1, end - i - 1), values)) {
                out += *filled;
                i = end;
                continue;
            }
        out += c;
    }
    return out;
}

std::string joinText(const std::vector<std::string>& parts, char between) {
    std::string text;
    for (size_t i = 0; i < parts.size(); ++i) {
        if (i > 0) text += between;
        text += parts[i];
    }
    return text;
}

std::string joinNumbers(const std::vector<int>& numbers, char between) {
    std::vector<std::string> parts;
    for (const int number : numbers) parts.push_back(std::to_string(number));
    return joinText(parts, between);
}

std::vector<std::string> splitText(std::string_view text, char between) {
    std::vector<std::string> parts;
    if (text.empty()) return parts;
    for (size_t end = 0; end != text.npos;) {
        end = text.find(between);
        parts.emplace_back(text.substr(0, end));
        if (end != text.npos) text.remove_prefix(end + 1);
    }
    return parts;
}

std::vector<int> splitNumbers(std::string_view text, char between) {
    std::vector<int> numbers;
    for (const std::string& part : splitText(text, between))
        if (const std::optional<int> number = parseNumber<int>(part)) numbers.push_back(*number);
    return numbers;
}

}  // namespace engine

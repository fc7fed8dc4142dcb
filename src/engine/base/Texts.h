#pragma once
#include "engine/base/Value.h"

#include <charconv>
#include <cmath>
#include <optional>

// Texts from values and values from texts, for the player's eyes and for saved values. They never follow the
// language or the country that the device is set to.
namespace engine {

// Fills the numbered places of a text: "{0} of {1}". A place can say how its number is written: {0:00} with
// at least two digits, {0:0.0} or {0:F1} with one decimal, {0:F2} with two, halves to the even digit. Floats
// without that are written so that they parse back. "{{" is a brace. A place that is wrong, or has no value,
// stays as it stands, since texts come from translators.
std::string formatText(std::string_view text, const std::vector<Value>& values);
template <class... Values> std::string formatText(std::string_view text, const Values&... values) {
    return formatText(text, std::vector<Value>{Value(values)...});
}

// The number that a text consists of; nothing when there is anything else in it, or it doesn't fit.
template <class Number> std::optional<Number> parseNumber(std::string_view text) {
    Number number{};
    const char* end = text.data() + text.size();
    const auto [stopped, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stopped != end) return {};
    if constexpr (std::is_floating_point_v<Number>)
        if (!std::isfinite(number)) return {};
    return number;
}

// Lists as one text: "3@7@12". An empty list is the empty text.
std::string joinText(const std::vector<std::string>& parts, char between);
std::string joinNumbers(const std::vector<int>& numbers, char between);
std::vector<std::string> splitText(std::string_view text, char between);
std::vector<int> splitNumbers(std::string_view text, char between);  // skips what is no number

}  // namespace engine

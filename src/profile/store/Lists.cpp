/*
 * Splits stored texts into items and joins them again; the number versions build on the same form.
 */
#include "profile/store/Lists.h"

#include <charconv>
#include <fmt/ranges.h>
#include <string_view>

std::vector<std::string> split(const std::string& text, char separator) {
    std::vector<std::string> items;
    // Without this the empty text would give one empty item, and an empty list would not come back
    // empty.
    if (text.empty()) return items;
    size_t from = 0;
    for (size_t to; (to = text.find(separator, from)) != text.npos; from = to + 1)
        items.push_back(text.substr(from, to - from));
    // What follows the last mark is an item even if it is empty: "3@7@" gives "3", "7" and "".
    items.push_back(text.substr(from));
    return items;
}

std::vector<int> numbersIn(const std::string& text, char separator) {
    std::vector<int> numbers;
    for (const std::string& piece : split(text, separator)) {
        int number = 0;
        const char* const end = piece.data() + piece.size();
        const auto [stopped, mistake] = std::from_chars(piece.data(), end, number);
        // The number must use up the whole piece, so "12a" is skipped, and so is one too large for
        // an int.
        if (mistake == std::errc() && stopped == end) numbers.push_back(number);
    }
    return numbers;
}

std::string joined(const std::vector<std::string>& items, char separator) {
    return fmt::format("{}", fmt::join(items, std::string_view(&separator, 1)));
}

std::string joined(const std::vector<int>& numbers, char separator) {
    return fmt::format("{}", fmt::join(numbers, std::string_view(&separator, 1)));
}

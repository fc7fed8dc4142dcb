/*
 * Counts rounds in a vector of key and count that is searched from the front, and turns it into
 * the stored text and back. A key keeps the place of its first round.
 */
#include "profile/store/GameCounts.h"

GameCounts GameCounts::from(const std::string& text) {
    GameCounts read;
    const std::vector<std::string> pieces = splitText(text, '@');
    // A last piece without a partner is left out, and a count that is no number drops its pair.
    for (size_t i = 0; i + 1 < pieces.size(); i += 2)
        if (const std::optional<int> count = parseNumber<int>(pieces[i + 1]))
            read._counts.emplace_back(pieces[i], *count);
    return read;
}

std::string GameCounts::text() const {
    std::string text;
    for (const auto& [key, count] : _counts) text += key + "@" + std::to_string(count) + "@";
    return text;
}

int GameCounts::count(const std::string& key) const {
    for (const auto& [known, count] : _counts)
        if (known == key) return count;
    return 0;
}

int GameCounts::add(const std::string& key) {
    for (auto& [known, count] : _counts)
        if (known == key) return countUp(count);
    return _counts.emplace_back(key, 1).second;
}

#include "common/assets/AssetRule.h"
#include "engine/store/Language.h"

#include <algorithm>
#include <map>
#include <set>

namespace {

// The numbers of the places that a text has, {0} or {0:00}.
std::set<std::string> places(const std::string& text) {
    std::set<std::string> numbers;
    for (size_t at = 0; (at = text.find('{', at)) != text.npos; ++at) {
        const size_t end = text.find_first_not_of("0123456789", at + 1);
        if (end > at + 1 && end != text.npos && (text[end] == '}' || text[end] == ':'))
            numbers.insert(text.substr(at + 1, end - at - 1));
    }
    return numbers;
}

// One mistake for a new text, however many languages it still needs.
void reportUntranslated(const AssetFile& english) {
    const Language& language = the<Language>();
    std::map<std::string, std::vector<std::string>> missing;  // languages by key
    for (const std::string& name : language.all()) {
        const Language::Texts& texts = language.texts(name);
        for (const auto& [key, text] : language.texts("English"))
            if (!texts.empty() && !texts.contains(key)) missing[key].push_back(name);
    }
    for (const auto& [key, names] : missing)
        logError("{}: \"{}\" is not translated yet: {}", english.file, key, fmt::join(names, ", "));
}

const AssetRule translations("Texts/*.txt", [](const AssetFile& file) {
    const Language& language = the<Language>();
    const std::vector<std::string> all = language.all();
    const std::string name = file.path.substr(file.path.find('/') + 1);
    if (std::find(all.begin(), all.end(), name) == all.end())
        return logError("{}: the game has no such language", file.file);
    if (name == "English") return reportUntranslated(file);

    std::map<std::string, std::string> mistakes;  // in the order of the keys
    const Language::Texts &english = language.texts("English"), &texts = language.texts(name);
    for (const auto& [key, text] : english) {
        const auto translated = texts.find(key);
        if (translated != texts.end() && places(translated->second) != places(text))
            mistakes[key] = "has other places for numbers and names than English";
    }
    for (const auto& [key, text] : texts)
        if (!english.contains(key)) mistakes[key] = "is no text of the game";
    for (const auto& [key, mistake] : mistakes) logError("{}: \"{}\" {}", file.file, key, mistake);
});

}  // namespace

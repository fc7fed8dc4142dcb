#include "engine/store/Language.h"

#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"

#include <sstream>

namespace engine {

namespace {

std::string trimmed(const std::string& text) {
    constexpr const char* blank = " \t\r";
    const size_t first = text.find_first_not_of(blank);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(blank) - first + 1);
}

std::string withLineBreaks(std::string text) {
    for (size_t at = 0; (at = text.find("\\n", at)) != text.npos; ++at) text.replace(at, 2, "\n");
    return text;
}

Language::Texts readTexts(const std::string& file) {
    Language::Texts texts;
    const std::unique_ptr<std::string> content = readFile(file);
    if (!content) return texts;
    if (content->starts_with("\xEF\xBB\xBF")) content->erase(0, 3);  // some editors mark UTF-8 this way
    std::istringstream lines(*content);
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        line = trimmed(line);
        if (line.empty() || line[0] == '#') continue;
        const size_t equals = line.find('=');
        const std::string key = trimmed(line.substr(0, equals));
        if (equals == line.npos || key.empty())
            logWarning("{}:{}: \"key = text\" belongs here", file, number);
        else if (const std::string text = trimmed(line.substr(equals + 1)); text.empty()) continue;
        else if (!texts.try_emplace(key, withLineBreaks(text)).second)
            logWarning("{}:{}: \"{}\" has a text already", file, number, key);
    }
    return texts;
}

}  // namespace

Language::Language() : _known(readData("Settings/languages")) {
    const std::string device = the<Device>().language + "_";
    size_t closest = 0;  // "zh_TW" says more than "zh"
    for (const auto& [name, codes] : _known.asRecord())
        for (const Value& code : codes.asList()) {
            if (!device.starts_with(code.asText() + "_") || code.asText().size() <= closest) continue;
            closest = code.asText().size();
            _current = name;
        }
}

void Language::set(const std::string& name) {
    if (name == _current || !_known.find(name)) return;
    _current = name;
    changed.raise();
}

std::vector<std::string> Language::all() const {
    std::vector<std::string> names;
    for (const auto& [name, codes] : _known.asRecord()) names.push_back(name);
    return names;
}

std::string Language::letters() const {
    const Value::List& codes = _known[_current].asList();
    return codes.empty() ? "" : codes.front().asText();
}

const std::string* Language::find(const std::string& key) const {
    static const std::string english = "English";
    for (const std::string* language : {&_current, &english}) {
        const Texts& known = texts(*language);
        const auto at = known.find(key);
        if (at != known.end()) return &at->second;
    }
    return nullptr;
}

const Language::Texts& Language::texts(const std::string& language) const {
    const auto known = _texts.find(language);
    if (known != _texts.end()) return known->second;
    return _texts[language] = readTexts(resources().file("Texts/" + language, {".txt"}));
}

}  // namespace engine

#pragma once
#include "engine/base/Event.h"
#include "engine/base/Texts.h"

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

namespace engine {

// What players read, in their language. Texts have keys, "UI/Tips", and stand in assets/Texts/, a file a
// language, which says itself how it is written. What a language lacks is shown in English. Labels listen to
// `changed` and follow at once.
class Language {
public:
    using Texts = std::unordered_map<std::string, std::string>;

    Language();  // in the device's language, or English

    const std::string& current() const { return _current; }  // "English"
    void set(const std::string& name);                       // one that the game doesn't have changes nothing
    std::vector<std::string> all() const;
    std::string letters() const;  // the script it is written in, as `Writing` takes it: "ja", "zh-Hant"
    Event<> changed;

    // The text with its numbered places filled, as `formatText` does; the key itself when there is none.
    template <class... Values> std::string text(const std::string& key, const Values&... values) const {
        const std::string* text = find(key);
        return formatText(text ? *text : key, values...);
    }
    const std::string* find(const std::string& key) const;  // nothing when English lacks it too

    // All texts of one language, without those of English. Lines that are no text are named in the log.
    const Texts& texts(const std::string& language) const;

private:
    std::string _current = "English";
    Value _known;                                 // name: codes
    mutable std::map<std::string, Texts> _texts;  // read when first asked for
};

}  // namespace engine

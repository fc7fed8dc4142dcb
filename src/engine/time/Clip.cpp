#include "engine/time/Clip.h"

#include "engine/assets/TemplateLoader.h"

#include <algorithm>

namespace engine {

namespace {

std::vector<Clip::Key> readKeys(const Value& list) {
    std::vector<Clip::Key> keys;
    for (const Value& given : list.asList()) {
        const Value::List& parts = given.asList();
        if (parts.size() < 2 || parts.size() > 3 || !parts[0].isNumber())
            reportMistake(given, "a key like [seconds, value] or [seconds, value, \"linear\"] belongs here");
        else if (!keys.empty() && parts[0].asNumber() < keys.back().time)
            reportMistake(given, "this key comes before the last one");
        else
            keys.push_back(
                {static_cast<float>(parts[0].asNumber()), parts[1], parts.size() == 3 ? parts[2] : Value()});
    }
    if (keys.empty()) reportMistake(list, "a list of keys belongs here");
    return keys;
}

}  // namespace

std::unique_ptr<Clip> Clip::load(const std::string& path) {
    if (resources().file(path, {".json"}).empty()) return nullptr;
    const Value data = readData(path);
    auto clip = std::make_unique<Clip>();
    for (const auto& [name, value] : data.asRecord()) {
        if (name == "length") clip->length = static_cast<float>(value.asNumber());
        else if (name == "loop") clip->loop = value.asBool();
        else if (name != "moves" && name != "about") reportMistake(value, "a clip has no \"" + name + "\"");
    }
    for (const auto& [object, properties] : data["moves"].asRecord())
        for (const auto& [property, keys] : properties.asRecord()) {
            clip->moves.push_back({object, property, readKeys(keys), keys});
            for (const Key& key : clip->moves.back().keys) clip->length = std::max(clip->length, key.time);
        }
    clip->loop = clip->loop && clip->length > 0;
    if (clip->moves.empty()) reportMistake(data, "a clip has \"moves\"");
    return clip;
}

}  // namespace engine

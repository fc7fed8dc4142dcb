#include "engine/store/Preferences.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/store/PreferenceFile.h"
#include "engine/time/Clock.h"

namespace engine {

namespace {
constexpr double secondsBetweenTries = 1;
}

struct Preferences::State {
    PreferenceTable values;
    std::set<std::string> changed;
    std::unique_ptr<PreferenceFile> file;  // nothing when the values are kept in memory only
    bool failing = false;                  // or another game saves
    double triedAt = 0;

    template <class T> T get(const std::string& key, T fallback) const {
        const auto at = values.find(key);
        const T* value = at == values.end() ? nullptr : std::get_if<T>(&at->second);
        return value ? *value : fallback;
    }
    void set(const std::string& key, Preference value) {
        const auto [at, added] = values.try_emplace(key);
        if (!added && at->second == value) return;
        at->second = std::move(value);
        changed.insert(key);
    }
};

Preferences::Preferences() : _state(std::make_unique<State>()) {
    const std::string& path = App::current().settings().store;
    _state->failing = path.empty() && App::current().settings().live;  // there is no place for them
    if (path.empty()) return;
    _state->file = std::make_unique<PreferenceFile>(path, _state->values);
    _state->failing = !_state->file->isOpen();
    if (!_state->file->maySave()) _state->file.reset();
    App::current().at(Stage::save, [this] {
        const double now = the<Clock>().unscaledSeconds();
        if (_state->failing && now < _state->triedAt + secondsBetweenTries) return;
        _state->triedAt = now;
        flush();
    });
}

Preferences::~Preferences() {
    flush();
}

int Preferences::getInt(const std::string& key, int fallback) const {
    return _state->get(key, fallback);
}

float Preferences::getFloat(const std::string& key, float fallback) const {
    return _state->get(key, fallback);
}

std::string Preferences::getText(const std::string& key, const std::string& fallback) const {
    return _state->get(key, fallback);
}

void Preferences::setInt(const std::string& key, int value) {
    _state->set(key, value);
}

void Preferences::setFloat(const std::string& key, float value) {
    _state->set(key, value);
}

void Preferences::setText(const std::string& key, const std::string& value) {
    _state->set(key, value);
}

bool Preferences::has(const std::string& key) const {
    return _state->values.contains(key);
}

void Preferences::remove(const std::string& key) {
    if (_state->values.erase(key)) _state->changed.insert(key);
}

void Preferences::removeAll() {
    for (const auto& [key, value] : _state->values) _state->changed.insert(key);
    _state->values.clear();
}

bool Preferences::isSaving() const {
    return !_state->failing;
}

void Preferences::flush() {
    if (!_state->file || (_state->changed.empty() && _state->file->isOpen())) return;
    try {
        _state->file->write(_state->changed, _state->values);
        _state->changed.clear();
        _state->failing = false;
    } catch (const std::exception& e) {
        // What changed stays marked, for the next try.
        if (!_state->failing) logError("the saved values can't be written at the moment: {}", e.what());
        _state->failing = true;
    }
}

}  // namespace engine

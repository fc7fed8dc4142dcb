#pragma once
#include <memory>
#include <string>

namespace engine {

// Values that outlast the game, by key: a 32-bit whole number, a float or a text each. The last write decides
// the type, and reading as another type gives the fallback. Any text can be a key. What a frame writes is
// saved at its end, all or nothing, and no kill afterwards loses it; `flush` does so at once. A power cut may
// cost the last few milliseconds. A damaged file is set aside and named in the log, and the game goes on with
// what can still be read.
class Preferences {
public:
    Preferences();
    ~Preferences();

    int getInt(const std::string& key, int fallback = 0) const;
    float getFloat(const std::string& key, float fallback = 0) const;
    std::string getText(const std::string& key, const std::string& fallback = {}) const;
    void setInt(const std::string& key, int value);
    void setFloat(const std::string& key, float value);
    void setText(const std::string& key, const std::string& value);

    bool has(const std::string& key) const;  // an empty text is a value too
    void remove(const std::string& key);
    void removeAll();
    void flush();
    // False as long as what is written now is lost with the game: another one saves to the file, or it can't
    // be written.
    bool isSaving() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace engine

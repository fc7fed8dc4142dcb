#pragma once
#include "engine/App.h"

#include <cstdint>
#include <memory>
#include <string>

namespace engine {

// Values that outlast the game, by key: a 32-bit whole number, a float or a text each. The last write decides the type, and
// reading as another type gives the fallback. Any text can be a key.
// Every write is safe on the disk before the frame ends, and writes of one frame go there together and in order; a kill at any
// moment loses nothing of earlier frames. `flush` does it at once. A damaged file is set aside and named in the log; the game starts with what can be read.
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

private:
    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace engine

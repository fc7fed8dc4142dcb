#pragma once
#include "engine/assets/Resources.h"

#include <vector>

namespace engine {

// A sound or a tune, from a WAV or OGG file. Files called "hit_soft_2" and "hit_soft_3" beside "hit_soft" are
// other takes of it. `the<Sounds>()` plays it; a component can have it as a field: `const Sound* _clip =
// nullptr;`, and nothing is silence.
class Sound : public Asset {
public:
    static constexpr const char* kind = "sound";
    static std::unique_ptr<Sound> load(const std::string& path);
    static const Sound* standIn() { return nullptr; }

    std::string name() const { return path().substr(path().rfind('/') + 1); }
    const std::vector<std::string>& takes() const { return _takes; }  // their files, at least one

private:
    std::vector<std::string> _takes;
};

}  // namespace engine

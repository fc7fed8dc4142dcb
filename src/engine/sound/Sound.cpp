#include "engine/sound/Sound.h"

namespace engine {

std::unique_ptr<Sound> Sound::load(const std::string& path) {
    auto sound = std::make_unique<Sound>();
    std::string file = resources().file(path, {".wav", ".ogg"});
    while (!file.empty()) {
        sound->_takes.push_back(std::move(file));
        file = resources().file(path + "_" + std::to_string(sound->_takes.size() + 1), {".wav", ".ogg"});
    }
    return sound->_takes.empty() ? nullptr : std::move(sound);
}

}  // namespace engine

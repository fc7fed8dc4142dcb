#include "engine/sound/Mixer.h"

#include "engine/base/Log.h"

#include <SDL2/SDL.h>
#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

namespace {
constexpr int tuneFade = 300;  // milliseconds
}

std::unique_ptr<Mixer> Mixer::open(Mix& mix) {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return nullptr;
    // Numbers with a fraction, so that nothing is cut before the limit has seen it.
    if (Mix_OpenAudioDevice(Mix::rate, AUDIO_F32SYS, 2, 1024, nullptr, 0) != 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return nullptr;
    }
    std::unique_ptr<Mixer> mixer(new Mixer(mix));
    Mix_SetPostMix(
        [](void* self, Uint8* samples, int bytes) {
            static_cast<Mixer*>(self)->fill(
                {reinterpret_cast<float*>(samples), static_cast<size_t>(bytes) / sizeof(float)});
        },
        mixer.get());
    return mixer;
}

Mixer::~Mixer() {
    Mix_SetPostMix(nullptr, nullptr);
    Mix_HaltMusic();
    Mix_FreeMusic(_music);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Mixer::frame() {
    if (_paused && _loudness == 0) Mix_PauseMusic();
    startNextMusic();
}

// The tune is in `stereo` already.
void Mixer::fill(std::span<float> stereo) {
    const float from = _loudness, to = _paused ? 0 : 1;
    if (from > 0 || to > 0) _mix.addTo(stereo);
    Mix::limit(stereo);
    for (size_t i = 0; i < stereo.size(); ++i)
        stereo[i] *= std::lerp(from, to, static_cast<float>(i) / static_cast<float>(stereo.size()));
    _loudness = to;
}

// ---- music

void Mixer::playMusic(const std::string& file) {
    if (_nextMusic.empty()) leaveMusic();
    _nextMusic = file;
    if (_loudness == 0) Mix_HaltMusic();
    else if (Mix_FadingMusic() != MIX_FADING_OUT) Mix_FadeOutMusic(tuneFade);
    startNextMusic();
}

void Mixer::leaveMusic() {
    if (_music) _leftAt[_musicFile] = std::max(0.0, Mix_GetMusicPosition(_music));
}

void Mixer::startNextMusic() {
    if (_nextMusic.empty() || Mix_PlayingMusic()) return;
    Mix_FreeMusic(_music);
    _musicFile = std::exchange(_nextMusic, {});
    _music = Mix_LoadMUS(_musicFile.c_str());
    if (!_music || Mix_FadeInMusicPos(_music, -1, tuneFade, _leftAt[_musicFile]) != 0)
        logError("{} can't be played: {}", _musicFile, Mix_GetError());
}

void Mixer::setMusicVolume(float volume) {
    Mix_VolumeMusic(static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME)));
}

void Mixer::resume() {
    Mix_ResumeMusic();  // before it is heard again
    _paused = false;
}

}  // namespace engine

#include "engine/sound/Mixer.h"

#include "engine/base/Log.h"

#include <SDL2/SDL.h>
#include <SDL2/SDL_mixer.h>
#include <algorithm>
#include <cmath>
#include <filesystem>

namespace engine {

namespace {
constexpr int loopFade = 50, tuneFade = 300;  // milliseconds

int steps(float volume) {
    return static_cast<int>(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}
}  // namespace

std::unique_ptr<Mixer> Mixer::open() {
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return nullptr;
    if (Mix_OpenAudioDevice(44100, AUDIO_S16SYS, 2, 1024, nullptr, 0) != 0) {
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return nullptr;
    }
    Mix_AllocateChannels(channels);
    return std::unique_ptr<Mixer>(new Mixer);
}

Mixer::~Mixer() {
    Mix_HaltChannel(-1);
    Mix_HaltMusic();
    for (const auto& [file, chunk] : _chunks) Mix_FreeChunk(chunk);
    Mix_FreeMusic(_music);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

Mix_Chunk* Mixer::chunk(const std::string& file) {
    const auto known = _chunks.find(file);
    if (known != _chunks.end()) return known->second;
    Mix_Chunk* loaded = Mix_LoadWAV(file.c_str());
    if (!loaded) logError("{} can't be played: {}", file, Mix_GetError());
    return _chunks[file] = loaded;
}

void Mixer::readAhead(const std::string& folder) {
    std::error_code missing;
    for (const auto& file : std::filesystem::directory_iterator(folder, missing))
        if (file.path().extension() == ".wav") _unread.push_back(file.path().generic_string());
}

void Mixer::frame() {
    startNextMusic();
    if (_unread.empty()) return;
    chunk(_unread.back());
    _unread.pop_back();
}

int Mixer::freeChannel() const {
    int oldest = -1;
    for (int i = 0; i < channels; ++i) {
        if (!Mix_Playing(i)) return i;
        const auto& voice = _voices[static_cast<size_t>(i)];
        if (voice.loop) continue;
        if (oldest < 0 || voice.started < _voices[static_cast<size_t>(oldest)].started) oldest = i;
    }
    return oldest;
}

void Mixer::play(const std::string& file, const Voice& voice) {
    Mix_Chunk* sound = chunk(file);
    const int channel = freeChannel();
    if (!sound || channel < 0) return;
    Mix_HaltChannel(channel);
    _voices[static_cast<size_t>(channel)] = {voice, ++_started};
    applyVolume(channel);
    const auto away = [](float pan) {
        return static_cast<Uint8>(std::lround(255 * (1 - std::max(0.0f, pan))));
    };
    Mix_SetPanning(channel, away(voice.pan), away(-voice.pan));
    if (voice.loop) Mix_FadeInChannel(channel, sound, -1, loopFade);
    else Mix_PlayChannel(channel, sound, 0);
    if (_paused) Mix_Pause(channel);
}

void Mixer::stop(const void* source) {
    for (int i = 0; i < channels; ++i) {
        auto& voice = _voices[static_cast<size_t>(i)];
        if (voice.source != source) continue;
        voice.source = nullptr;
        voice.loop = false;
        // What can't be heard yet or any more doesn't fade.
        if (_paused || Mix_FadeOutChannel(i, loopFade) == 0) Mix_HaltChannel(i);
    }
}

void Mixer::applyVolume(int channel) {
    Mix_Volume(channel, steps(_voices[static_cast<size_t>(channel)].volume * _effectVolume));
}

void Mixer::setEffectVolume(float volume) {
    _effectVolume = volume;
    for (int i = 0; i < channels; ++i) applyVolume(i);
}

// ---- music

void Mixer::playMusic(const std::string& file) {
    _nextMusic = file;
    if (_paused) Mix_HaltMusic();
    else if (Mix_FadingMusic() != MIX_FADING_OUT) Mix_FadeOutMusic(tuneFade);
    startNextMusic();
}

void Mixer::startNextMusic() {
    if (_nextMusic.empty() || Mix_PlayingMusic()) return;
    Mix_FreeMusic(_music);
    _music = Mix_LoadMUS(_nextMusic.c_str());
    if (!_music || Mix_PlayMusic(_music, -1) != 0)
        logError("{} can't be played: {}", _nextMusic, Mix_GetError());
    _nextMusic.clear();
    if (_paused) Mix_PauseMusic();
}

void Mixer::setMusicVolume(float volume) {
    Mix_VolumeMusic(steps(volume));
}

void Mixer::pause() {
    _paused = true;
    Mix_Pause(-1);
    Mix_PauseMusic();
}

void Mixer::resume() {
    _paused = false;
    Mix_Resume(-1);
    Mix_ResumeMusic();
}

}  // namespace engine

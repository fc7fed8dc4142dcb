#include "engine/sound/Mix.h"

#include <SDL2/SDL_audio.h>
#include <algorithm>
#include <cmath>
#include <cstring>

namespace engine {

namespace {
// A loop that starts at once clicks; one that is to end must not linger.
constexpr float perSample(float seconds) {
    return 1 / (seconds * static_cast<float>(Mix::rate));
}
constexpr float rise = perSample(0.15f), fall = perSample(0.05f);
constexpr float clean = 0.8f;  // louder samples are rounded off
}  // namespace

Recording readRecording(const std::string& file) {
    SDL_AudioSpec made;
    Uint8* bytes = nullptr;
    Uint32 size = 0;
    if (!SDL_LoadWAV(file.c_str(), &made, &bytes, &size)) return {};
    SDL_AudioCVT change;
    const int known =
        SDL_BuildAudioCVT(&change, made.format, made.channels, made.freq, AUDIO_F32SYS, 1, Mix::rate);
    Recording recording;
    if (known >= 0) {
        std::vector<Uint8> room(size * static_cast<size_t>(std::max(1, change.len_mult)));
        std::memcpy(room.data(), bytes, size);
        change.buf = room.data();
        change.len = change.len_cvt = static_cast<int>(size);
        if (known > 0) SDL_ConvertAudio(&change);
        recording.resize(static_cast<size_t>(change.len_cvt) / sizeof(float));
        std::memcpy(recording.data(), room.data(), recording.size() * sizeof(float));
    }
    SDL_FreeWAV(bytes);
    return recording;
}

void Mix::play(const Recording& recording, const Voice& voice) {
    const std::lock_guard alone(_busy);
    makeRoom();
    if (recording.empty() || count() >= most) return;
    Playing& added = _voices.emplace_back();
    static_cast<Voice&>(added) = voice;
    added.recording = &recording;
    added.fade = voice.loop ? 0 : wanted(added);
}

void Mix::makeRoom() {
    if (count() < most) return;
    const auto oldest =
        std::ranges::find_if(_voices, [](const Playing& voice) { return !voice.loop && !voice.isEnding; });
    if (oldest != _voices.end()) oldest->isEnding = true;
}

void Mix::stop(const void* source) {
    const std::lock_guard alone(_busy);
    for (Playing& voice : _voices) voice.isEnding |= voice.source == source;
}

void Mix::goOn(const void* source) {
    const std::lock_guard alone(_busy);
    for (Playing& voice : _voices) voice.isEnding &= voice.source != source;
}

void Mix::hold() {
    const std::lock_guard alone(_busy);
    for (Playing& voice : _voices) voice.isHeld |= voice.source && voice.ofScene;
}

void Mix::release() {
    const std::lock_guard alone(_busy);
    for (Playing& voice : _voices) voice.isHeld = false;
}

void Mix::setVolume(float volume) {
    const std::lock_guard alone(_busy);
    _volume = volume;
}

void Mix::setSceneVolume(float volume) {
    const std::lock_guard alone(_busy);
    _sceneVolume = volume;
}

size_t Mix::playing() const {
    const std::lock_guard alone(_busy);
    return count();
}

size_t Mix::count() const {
    return static_cast<size_t>(std::ranges::count(_voices, false, &Playing::isEnding));
}

// ---- samples

float Mix::wanted(const Playing& voice) const {
    if (voice.isEnding || voice.isHeld) return 0;
    return voice.ofScene ? _sceneVolume : 1;
}

void Mix::addTo(std::span<float> stereo) {
    const std::lock_guard alone(_busy);
    // What ends before it was heard needs no time to fade.
    std::erase_if(_voices, [](const Playing& voice) { return voice.isEnding && voice.at == 0; });
    for (Playing& voice : _voices) add(voice, stereo);
    std::erase_if(_voices, [](const Playing& voice) {
        return voice.at >= voice.recording->size() || (voice.isEnding && voice.fade <= 0);
    });
}

void Mix::add(Playing& voice, std::span<float> stereo) const {
    const float goal = wanted(voice), loud = voice.volume * _volume;
    const float left = loud * (1 - std::max(0.0f, voice.pan)),
                right = loud * (1 - std::max(0.0f, -voice.pan));
    const Recording& recording = *voice.recording;
    for (size_t i = 0; i + 1 < stereo.size() && voice.at < recording.size(); i += 2) {
        voice.fade = std::clamp(goal, voice.fade - fall, voice.fade + rise);
        if (goal <= 0 && voice.fade <= 0) return;
        const float sample = voice.fade * recording[voice.at++];
        stereo[i] += left * sample;
        stereo[i + 1] += right * sample;
        if (voice.loop && voice.at == recording.size()) voice.at = 0;
    }
}

void Mix::limit(std::span<float> stereo) {
    for (float& sample : stereo) {
        const float over = std::abs(sample) - clean;
        if (over > 0) sample = std::copysign(clean + (1 - clean) * std::tanh(over / (1 - clean)), sample);
    }
}

}  // namespace engine

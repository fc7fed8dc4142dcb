#include "common/sound/Soundtrack.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <SDL2/SDL_hints.h>
#include <SDL2/SDL_mixer.h>

#include <cmath>
#include <cstring>
#include <fstream>
#include <mutex>

namespace {

constexpr size_t samplesOfStep = 2 * Mix::rate / 50;

bool canRead() {
    static const bool open = SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE) &&
                             Mix_OpenAudio(Mix::rate, AUDIO_F32SYS, 2, 1024) == 0;
    return open;
}

std::vector<float> readTune(const std::string& file) {
    static std::mutex busy;
    const std::lock_guard alone(busy);  // the library reads one at a time
    Mix_Chunk* tune = canRead() ? Mix_LoadWAV(file.c_str()) : nullptr;
    if (!tune) return logError("{} can't be read: {}", file, Mix_GetError()), std::vector<float>();
    std::vector<float> samples(tune->alen / sizeof(float));
    std::memcpy(samples.data(), tune->abuf, samples.size() * sizeof(float));
    Mix_FreeChunk(tune);
    return samples;
}

void put(std::ostream& out, uint32_t number, int bytes) {
    for (; bytes > 0; --bytes, number >>= 8) out.put(static_cast<char>(number & 255));
}

}  // namespace

Soundtrack::Soundtrack() : _mix(the<Sounds>().useTape()) {
    the<Sounds>().asked = [this](const Sounds::Played& played, bool isHeard) {
        const float level = the<Sounds>().level(*played.sound);
        asked.push_back({_steps + 1, played.sound->name(), played.volume * level, isHeard});
    };
}

Soundtrack::~Soundtrack() {
    if (App::running()) the<Sounds>().asked = nullptr;
}

void Soundtrack::step() {
    ++_steps;
    std::vector<float> part(samplesOfStep);
    addTune(part);
    _mix.addTo(part);
    for (const float sample : part) {
        loudest = std::max(loudest, std::abs(sample));
    }
    Mix::limit(part);
    loudness.add(part);
    samples.insert(samples.end(), part.begin(), part.end());
}

void Soundtrack::addTune(std::span<float> part) {
    const Sound* tune = the<Sounds>().music();
    if (tune != _tune && tune) _tuneSamples = readTune(tune->takes().front());
    if (tune != std::exchange(_tune, tune)) _tuneAt = 0;
    if (_tuneSamples.empty()) return;
    const float level = the<Sounds>().level(*tune);
    for (float& sample : part) sample += level * _tuneSamples[_tuneAt++ % _tuneSamples.size()];
}

bool Soundtrack::save(const std::string& file) const {
    const auto bytes = static_cast<uint32_t>(2 * samples.size());
    std::ofstream out(file, std::ios::binary);
    out << "RIFF";
    put(out, 36 + bytes, 4);
    out << "WAVEfmt ";
    put(out, 16, 4), put(out, 1, 2), put(out, 2, 2), put(out, Mix::rate, 4), put(out, 4 * Mix::rate, 4);
    put(out, 4, 2), put(out, 16, 2);
    out << "data";
    put(out, bytes, 4);
    for (const float sample : samples)
        put(out, static_cast<uint32_t>(static_cast<int32_t>(std::lround(sample * 32767))), 2);
    return out.good();
}

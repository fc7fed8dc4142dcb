#include "engine/sound/Sounds.h"

#include "engine/App.h"
#include "engine/draw/Camera.h"
#include "engine/sound/Mixer.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace engine {

namespace {
constexpr double sameSoundApart = 0.04;
constexpr float mostPan = 1 / 3.0f;
constexpr size_t remembered = 100;
}  // namespace

Sounds::Sounds() {
    App::current().at(Stage::draw, [this] {
        if (_mixer) _mixer->frame();
    });
}

Sounds::~Sounds() = default;

void Sounds::load() {
    if (resources().file("Settings/sound", {".json"}).empty()) return;
    const Value settings = readData("Settings/sound");
    for (const auto& [name, level] : settings["levels"].asRecord())
        _levels[name] = static_cast<float>(level.asNumber(1));
    _otherLevel = static_cast<float>(settings["others"].asNumber(1));
}

bool Sounds::useDevice() {
    if (!_mixer) _mixer = Mixer::open();
    if (!_mixer) return false;
    _mixer->readAhead(App::current().settings().assets + "/Audio/Effect");
    applyVolumes();
    if (_music) _mixer->playMusic(_music->takes().front());
    if (_paused) _mixer->pause();
    return true;
}

float Sounds::level(const Sound& sound) const {
    const auto known = _levels.find(sound.name());
    return known == _levels.end() ? _otherLevel : known->second;
}

size_t Sounds::nextTake(const Sound& sound, const Known& known) {
    const int takes = static_cast<int>(sound.takes().size());
    if (known.last < 0 || takes == 1) return static_cast<size_t>(_chance.range(0, takes));
    const auto other = static_cast<size_t>(_chance.range(0, takes - 1));
    return other < known.take ? other : other + 1;
}

// By how far it is to the side of what the camera shows.
float Sounds::panAt(Vec2 place) {
    const Camera* camera = Camera::ofScene();
    if (!camera) return 0;
    const Box view = camera->view();
    return mostPan * std::clamp((place.x - view.center().x) / (view.size().x / 2), -1.0f, 1.0f);
}

void Sounds::play(const Sound* sound, float volume) {
    play(sound, Shot{.volume = volume});
}

void Sounds::play(const Sound* sound, Vec2 place, float volume) {
    play(sound, Shot{.volume = volume, .pan = panAt(place)});
}

void Sounds::play(const Sound* sound, const Shot& shot) {
    if (!sound || (_paused && !shot.loop)) return;
    Known& known = _known[sound];
    const double now = the<Clock>().unscaledSeconds();
    if (!shot.loop && known.last >= 0 && now < known.last + sameSoundApart - Clock::moment) return;
    known.take = nextTake(*sound, known);
    known.last = now;
    _played.push_back({sound, known.take, shot.volume, shot.pan, shot.loop});
    if (_played.size() > remembered) _played.pop_front();
    if (_mixer)
        _mixer->play(sound->takes()[known.take],
                     {shot.source, shot.volume * level(*sound), shot.pan, shot.loop});
}

void Sounds::stop(const void* source) {
    if (_mixer) _mixer->stop(source);
}

void Sounds::playMusic(const Sound* tune) {
    if (!tune || tune == _music) return;
    _music = tune;
    applyVolumes();
    if (_mixer) _mixer->playMusic(tune->takes().front());
}

void Sounds::applyVolumes() {
    if (!_mixer) return;
    _mixer->setEffectVolume(_effects.now());
    _mixer->setMusicVolume(_tunes.now() * (_music ? level(*_music) : 1));
}

void Sounds::setEffectVolume(float volume) {
    _effects.volume = std::clamp(volume, 0.0f, 1.0f);
    applyVolumes();
}

void Sounds::muteEffects(bool mute) {
    _effects.mute = mute;
    applyVolumes();
}

void Sounds::setMusicVolume(float volume) {
    _tunes.volume = std::clamp(volume, 0.0f, 1.0f);
    applyVolumes();
}

void Sounds::muteMusic(bool mute) {
    _tunes.mute = mute;
    applyVolumes();
}

void Sounds::pause() {
    _paused = true;
    if (_mixer) _mixer->pause();
}

void Sounds::resume() {
    _paused = false;
    if (_mixer) _mixer->resume();
}

}  // namespace engine

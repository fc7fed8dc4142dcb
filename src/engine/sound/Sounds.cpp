#include "engine/sound/Sounds.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/sound/Mixer.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <filesystem>
#include <utility>

namespace engine {

namespace {

constexpr float mostPan = 1 / 3.0f;
constexpr float muchLouder = 1.6f;  // than the one that it follows too soon
constexpr size_t remembered = 100;

// What is named there, and what holds for all others.
float read(const Value& table, std::map<std::string, float>& named) {
    for (const auto& [name, value] : table.asRecord()) named[name] = static_cast<float>(value.asNumber(1));
    return named.contains("others") ? named["others"] : 1;
}

}  // namespace

Sounds::Sounds() {
    App::current().at(Stage::draw, [this] { frame(); });
}

Sounds::~Sounds() = default;

void Sounds::load() {
    if (resources().file("Settings/sound", {".json"}).empty()) return;
    const Value settings = readData("Settings/sound");
    _otherLevel = read(settings["levels"], _levels);
    _otherRest = read(settings["rests"], _rests);
    _coveredLevel = static_cast<float>(settings["covered"].asNumber(1));
}

Mix& Sounds::useTape() {
    if (!_mix) _mix.emplace();
    applyVolumes();
    return *_mix;
}

bool Sounds::useDevice() {
    if (!_mixer) _mixer = Mixer::open(useTape());
    if (!_mixer) return false;
    readAhead();
    applyVolumes();
    if (_music) _mixer->playMusic(_music->takes().front());
    applyPause();
    return true;
}

void Sounds::frame() {
    if (!_mix) return;
    // Anew in each frame: one page may follow another within it, and what began in between would hum on.
    if (the<Clock>().stopped()) _mix->hold();
    else _mix->release();
    if (!_mixer) return;
    _mixer->frame();
    if (_unread.empty()) return;
    recording(_unread.back());
    _unread.pop_back();
}

// ---- files

// One in each frame, so that none has to be read at the moment when it is to be heard.
void Sounds::readAhead() {
    std::error_code missing;
    for (const auto& file :
         std::filesystem::directory_iterator(App::current().settings().assets + "/Audio/Effect", missing))
        if (file.path().extension() == ".wav") _unread.push_back(file.path().generic_string());
}

const Recording& Sounds::recording(const std::string& file) {
    const auto [known, isNew] = _recordings.try_emplace(file);
    if (isNew) known->second = readRecording(file);
    if (isNew && known->second.empty()) logError("{} can't be played", file);
    return known->second;
}

float Sounds::level(const Sound& sound) const {
    const auto known = _levels.find(sound.name());
    return known == _levels.end() ? _otherLevel : known->second;
}

Sounds::Known& Sounds::known(const Sound& sound) {
    const auto [known, isNew] = _known.try_emplace(&sound);
    if (isNew) {
        const std::string name = sound.name(), what = name.substr(0, name.find('_'));
        const std::string& kind = _rests.contains(what) ? what : name;
        const auto rest = _rests.find(kind);
        known->second.kind =
            &_kinds.try_emplace(kind, Kind{rest == _rests.end() ? _otherRest : rest->second}).first->second;
    }
    return known->second;
}

size_t Sounds::nextTake(const Sound& sound, const Known& known) {
    const int takes = static_cast<int>(sound.takes().size());
    if (!known.take || takes == 1) return static_cast<size_t>(_chance.range(0, takes));
    const auto other = static_cast<size_t>(_chance.range(0, takes - 1));
    return other < *known.take ? other : other + 1;
}

// ---- effects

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
    play(sound, Shot{.volume = volume, .pan = panAt(place), .ofScene = true});
}

bool Sounds::Kind::hears(float next) {
    const double now = the<Clock>().unscaledSeconds();
    const bool rests = last >= 0 && now < last + rest - Clock::moment;
    if (rests && next <= muchLouder * loud) return false;
    last = now;
    loud = next;
    return true;
}

void Sounds::play(const Sound* sound, const Shot& shot) {
    if (!sound || (isSilent() && !shot.loop)) return;
    Known& before = known(*sound);
    const float loud = shot.volume * level(*sound);
    const bool isHeard = before.kind->hears(loud) || shot.loop;
    if (isHeard) before.take = nextTake(*sound, before);
    const Played played{sound, before.take.value_or(0), shot.volume, shot.pan, shot.loop};
    if (asked) asked(played, isHeard);
    // A source has just stopped its own voice, to begin anew.
    if (!isHeard && _mix && shot.source) _mix->goOn(shot.source);
    if (!isHeard) return;
    _played.push_back(played);
    if (_played.size() > remembered) _played.pop_front();
    if (_mix)
        _mix->play(recording(sound->takes()[played.take]),
                   {shot.source, loud, shot.pan, shot.loop, shot.ofScene});
}

void Sounds::stop(const void* source) {
    if (_mix) _mix->stop(source);
}

// ---- music

void Sounds::playMusic(const Sound* tune) {
    if (!tune || tune == _music) return;
    _music = tune;
    applyVolumes();
    if (_mixer) _mixer->playMusic(tune->takes().front());
}

// ---- how loud

void Sounds::applyVolumes() {
    if (_mix) {
        _mix->setVolume(_effects.inMix());
        _mix->setSceneVolume(_covers > 0 ? _coveredLevel : 1);
    }
    if (_mixer) _mixer->setMusicVolume(_tunes.inMix() * (_music ? level(*_music) : 1));
}

void Sounds::coverScene(bool covered) {
    _covers += covered ? 1 : -1;
    applyVolumes();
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
    applyPause();
}

void Sounds::resume() {
    _paused = false;
    applyPause();
}

void Sounds::setHidden(bool hidden) {
    if (std::exchange(_hidden, hidden) != hidden) applyPause();
}

void Sounds::applyPause() {
    if (!_mixer) return;
    if (isSilent()) _mixer->pause();
    else _mixer->resume();
}

}  // namespace engine

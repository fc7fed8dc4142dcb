#pragma once
#include "engine/base/Random.h"
#include "engine/sound/Mix.h"
#include "engine/sound/Sound.h"

#include <deque>
#include <functional>
#include <optional>
#include <unordered_map>

namespace engine {

class Mixer;

// Plays what the game is heard by: single shots that may overlap, and one tune at a time. How loud each sound
// stands in the mix, and how soon it may come again, is in "Settings/sound"; the volumes here come on top.
// Without an audio device all is silent, and `played` still tells what would have been heard.
class Sounds {
public:
    Sounds();
    ~Sounds();
    void load();

    // From now on it can be heard. Tests and tools leave it out. Answers whether there is a device.
    bool useDevice();
    // In place of a device: whoever measures what is heard asks it for the samples.
    Mix& useTape();

    // One of its takes, never the same twice in a row. Too soon after another one of its kind it does
    // nothing, unless it is much louder.
    void play(const Sound* sound, float volume = 1);
    // From the side of the scene where it happens.
    void play(const Sound* sound, Vec2 place, float volume = 1);

    // Without end. The running tune fades out first, or goes on when it is the same. Nothing changes nothing.
    void playMusic(const Sound* tune);
    const Sound* music() const { return _music; }

    // As the player sets them, 0 to 1. Half of it sounds half as loud, which is a quarter of the mix.
    float effectVolume() const { return _effects.volume; }
    void setEffectVolume(float volume);
    void muteEffects(bool mute);
    float musicVolume() const { return _tunes.volume; }
    void setMusicVolume(float volume);
    void muteMusic(bool mute);
    // One more page lies over the scene, or one less. Behind any, what goes on there is heard softly.
    void coverScene(bool covered);

    // Holds everything that sounds. Single shots asked for meanwhile are lost. While only the game's clock
    // stands still, sources do too.
    void pause();
    void resume();
    void setHidden(bool hidden);  // the same while nobody can see the window

    struct Played {
        const Sound* sound;
        size_t take;   // counted from 0
        float volume;  // as it was asked for
        float pan;     // -1 left to 1 right
        bool loop;
    };
    // Newest last; only the latest hundred.
    const std::deque<Played>& played() const { return _played; }
    // For measurements: hears of everything that is asked for, and whether it came too soon.
    std::function<void(const Played& asked, bool isHeard)> asked;
    float level(const Sound& sound) const;  // in the mix

private:
    friend class SoundSource;
    struct Shot {
        float volume = 1;
        float pan = 0;
        const void* source = nullptr;
        bool loop = false;
        bool ofScene = false;
    };
    struct Group {
        float volume = 1;
        bool mute = false;
        float inMix() const { return mute ? 0 : volume * volume; }
    };
    // "hit_soft" and "hit_big" are hits, if those have a rest of their own.
    struct Kind {
        float rest = 0;
        double last = -1;        // when one was heard; unscaled time
        float loud = 0;          // in the mix
        bool hears(float next);  // or it comes too soon
    };
    struct Known {
        Kind* kind;
        std::optional<size_t> take;  // the last one
    };
    void play(const Sound* sound, const Shot& shot);
    void stop(const void* source);
    Known& known(const Sound& sound);
    size_t nextTake(const Sound& sound, const Known& known);
    const Recording& recording(const std::string& file);
    static float panAt(Vec2 place);
    void frame();
    void readAhead();
    void applyVolumes();
    void applyPause();
    bool isSilent() const { return _paused || _hidden; }

    // By file; the device reads them until it is closed.
    std::unordered_map<std::string, Recording> _recordings;
    std::optional<Mix> _mix;
    std::unique_ptr<Mixer> _mixer;
    std::vector<std::string> _unread;
    const Sound* _music = nullptr;
    Group _effects, _tunes;
    bool _paused = false, _hidden = false;
    int _covers = 0;  // pages over the scene
    std::unordered_map<const Sound*, Known> _known;
    std::map<std::string, Kind> _kinds;
    std::deque<Played> _played;
    std::map<std::string, float> _levels, _rests;
    float _otherLevel = 1, _otherRest = 0, _coveredLevel = 1;
    Random _chance;  // its own: what is heard must not change a fight
};

}  // namespace engine

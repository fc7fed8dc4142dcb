#pragma once
#include "engine/base/Random.h"
#include "engine/sound/Sound.h"

#include <deque>
#include <unordered_map>

namespace engine {

class Mixer;

// Plays what the game is heard by: single shots that may overlap, and one tune at a time. How loud each sound stands in the mix
// is in "Settings/sound"; the volumes here come on top. Without an audio device all is silent, and `played` still tells what
// would have been heard.
class Sounds {
public:
    Sounds();
    ~Sounds();
    void load();

    // From now on it can be heard. Tests and tools leave it out. Answers whether there is a device.
    bool useDevice();

    // One of its takes, never the same twice in a row. Within 40 ms of the last time it does nothing.
    void play(const Sound* sound, float volume = 1);
    void play(const Sound* sound, Vec2 place,
              float volume = 1);  // from the side of the scene where it happens

    // Without end. The running tune fades out first, or simply goes on when it is the same. Nothing changes nothing.
    void playMusic(const Sound* tune);
    const Sound* music() const { return _music; }

    // 0 to 1.
    float effectVolume() const { return _effects.volume; }
    void setEffectVolume(float volume);
    void muteEffects(bool mute);
    float musicVolume() const { return _tunes.volume; }
    void setMusicVolume(float volume);
    void muteMusic(bool mute);

    // Holds everything that sounds. Single shots asked for meanwhile are lost.
    void pause();
    void resume();

    struct Played {
        const Sound* sound;
        size_t take;   // counted from 0
        float volume;  // as it was asked for
        float pan;     // -1 left to 1 right
        bool loop;
    };
    // Newest last; only the latest hundred.
    const std::deque<Played>& played() const { return _played; }

private:
    friend class SoundSource;
    struct Shot {
        float volume = 1;
        float pan = 0;
        const void* source = nullptr;
        bool loop = false;
    };
    struct Group {
        float volume = 1;
        bool mute = false;
        float now() const { return mute ? 0 : volume; }
    };
    struct Known {
        double last = -1;  // when it was played; unscaled time
        size_t take = 0;
    };
    void play(const Sound* sound, const Shot& shot);
    void stop(const void* source);
    size_t nextTake(const Sound& sound, const Known& known);
    static float panAt(Vec2 place);
    float level(const Sound& sound) const;
    void applyVolumes();

    std::unique_ptr<Mixer> _mixer;
    const Sound* _music = nullptr;
    Group _effects, _tunes;
    bool _paused = false;
    std::unordered_map<const Sound*, Known> _known;
    std::deque<Played> _played;
    std::map<std::string, float> _levels;
    float _otherLevel = 1;
    Random _chance;  // its own: what is heard must not change a fight
};

}  // namespace engine

#pragma once
#include "engine/sound/Sound.h"

#include <array>
#include <map>

struct Mix_Chunk;
typedef struct _Mix_Music Mix_Music;

namespace engine {

// The device's side of `Sounds`: 24 channels for effects and one for music. One program has at most one.
class Mixer {
public:
    static std::unique_ptr<Mixer> open();  // nothing when there is no audio device
    Mixer(const Mixer&) = delete;
    Mixer& operator=(const Mixer&) = delete;
    ~Mixer();

    struct Voice {
        const void* source = nullptr;  // whose voice it is; nothing for single shots
        float volume = 1;              // 0 to 1; the volume of all effects comes on top
        float pan = 0;                 // -1 left to 1 right
        bool loop = false;
    };
    // A single shot takes the place of the oldest one when all channels are in use.
    void play(const std::string& file, const Voice& voice);
    void stop(const void* source);  // all its voices, softly
    void setEffectVolume(float volume);
    // Reads one file of the folder in each frame, so that none has to be read at the moment when it is to be heard.
    void readAhead(const std::string& folder);

    void playMusic(const std::string& file);  // once the running tune has faded out
    void setMusicVolume(float volume);

    void pause();
    void resume();
    void frame();

private:
    Mixer() = default;
    Mix_Chunk* chunk(const std::string& file);
    void startNextMusic();
    int freeChannel() const;  // -1 when loops hold them all
    void applyVolume(int channel);

    static constexpr int channels = 24;
    struct Channel : Voice {
        long started = 0;
    };
    std::array<Channel, channels> _voices;
    std::map<std::string, Mix_Chunk*> _chunks;
    std::vector<std::string> _unread;
    long _started = 0;
    float _effectVolume = 1;
    bool _paused = false;
    Mix_Music* _music = nullptr;
    std::string _nextMusic;
};

}  // namespace engine

#pragma once
#include "engine/sound/Mix.h"

#include <SDL2/SDL_mixer.h>
#include <atomic>
#include <map>
#include <memory>

namespace engine {

// The audio device: what is in the mix, above one tune. One program has at most one.
class Mixer {
public:
    static std::unique_ptr<Mixer> open(Mix& mix);  // nothing when there is no audio device
    Mixer(const Mixer&) = delete;
    Mixer& operator=(const Mixer&) = delete;
    ~Mixer();

    // Once the running tune has faded out. One that was heard before goes on where it was left.
    void playMusic(const std::string& file);
    void setMusicVolume(float volume);

    // Both fade, since what is cut off ticks. The tune stands still as soon as nothing is heard any more.
    void pause() { _paused = true; }
    void resume();
    void frame();

private:
    explicit Mixer(Mix& mix) : _mix(mix) {}
    void startNextMusic();
    void leaveMusic();
    void fill(std::span<float> stereo);

    Mix& _mix;
    std::atomic<bool> _paused = false;
    std::atomic<float> _loudness = 1;  // of all that is heard; 0 once a pause has set in
    Mix_Music* _music = nullptr;
    std::string _musicFile, _nextMusic;
    std::map<std::string, double> _leftAt;  // seconds from the tune's start
};

}  // namespace engine

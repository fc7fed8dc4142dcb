#pragma once
#include <mutex>
#include <span>
#include <string>
#include <vector>

namespace engine {

// An effect as it was made: one channel, `Mix::rate` samples a second. Empty when the file can't be read.
using Recording = std::vector<float>;
Recording readRecording(const std::string& file);

// Adds up all effects that sound at a moment. The audio device asks it for the next samples, from a thread of
// its own; so do tools that have no device: what they measure is what players hear.
class Mix {
public:
    static constexpr int rate = 44100;
    static constexpr size_t most = 24;  // voices at a time

    struct Voice {
        const void* source = nullptr;  // whose it is; nothing for single shots
        float volume = 1;
        float pan = 0;  // -1 left to 1 right
        bool loop = false;
        bool ofScene = false;  // and not of a page above it
    };
    // When there are too many, the oldest that is no loop gives way. The recording has to outlive its voice.
    void play(const Recording& recording, const Voice& voice);
    void stop(const void* source);  // all its voices, softly
    void goOn(const void* source);  // unless they have faded already
    // What lasts in the scene stands still, and then goes on from there. New voices are heard meanwhile,
    // until it is called again.
    void hold();
    void release();
    void setVolume(float volume);
    void setSceneVolume(float volume);  // on top, for what happens in the scene; glides

    // The next moment, added to what is there: left and right in turn.
    void addTo(std::span<float> stereo);
    // Rounds off what is too loud for a speaker and would be cut there.
    static void limit(std::span<float> stereo);

    size_t playing() const;  // those that stand still, too

private:
    struct Playing : Voice {
        const Recording* recording;
        size_t at = 0;
        float fade = 1;  // on its way to what it shall be
        bool isHeld = false, isEnding = false;
    };
    void makeRoom();
    size_t count() const;
    float wanted(const Playing& voice) const;
    void add(Playing& voice, std::span<float> stereo) const;

    mutable std::mutex _busy;
    std::vector<Playing> _voices;  // the oldest first
    float _volume = 1, _sceneVolume = 1;
};

}  // namespace engine

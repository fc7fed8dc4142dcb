#pragma once
#include "common/sound/Loudness.h"
#include "engine/prelude.h"
#include "engine/sound/Sounds.h"

#include <string>
#include <vector>

// What players hear of the running game, written down without a device: what is asked for, and the samples of
// effects and tune together.
class Soundtrack {
public:
    struct Asked {
        long step;  // of the recording
        std::string sound;
        float loud;  // its part of the mix
        bool isHeard;
    };

    Soundtrack();
    ~Soundtrack();
    void step();  // after each step of the game

    std::vector<Asked> asked;
    std::vector<float> samples;  // left and right in turn
    float loudest = 0;           // of them, before the limit; a speaker can do 1
    Loudness loudness;

    bool save(const std::string& file) const;  // WAV

private:
    void addTune(std::span<float> part);

    Mix& _mix;
    long _steps = 0;
    const Sound* _tune = nullptr;
    std::vector<float> _tuneSamples;
    size_t _tuneAt = 0;
};

#pragma once
#include "common/fights/ComputerDuel.h"
#include "common/sound/Soundtrack.h"

// A round between computers as players hear it, until its result is told.
struct HeardFight {
    uint64_t seed = 0;
    int map = 0;
    std::vector<int> weapons;
    float seconds = 0;
    std::vector<Soundtrack::Asked> asked;
    double loudness = 0, loudest = 0;  // LUFS: the whole, and 0.4 s of it
    float over = 0;  // dB by which the sum of all goes beyond what a speaker can do, before the limit
    std::vector<std::string> wrong;  // what players would miss, or be tired of
};

// With a file's name it is kept as a recording, too.
HeardFight listen(const ComputerDuel::Settings& settings, const std::string& file = {});

// Makes every sound and tune of the game from the text files beside it. How to write them: docs/sound.md
// tools/sound/make builds and runs it, in this folder.
#include "Effect.h"
#include "Tune.h"

#include <filesystem>

int main(int count, char** words) {
    for (const char* file : {"instruments.txt", "effects.txt", "tunes.txt"}) read(file);
    for (const string& folder : {effectFolder, tuneFolder}) std::filesystem::create_directories(folder);
    const std::set<string> names(words + 1, words + count);
    for (const auto& [name, block] : effects)
        if (names.empty() || names.count(name)) makeEffect(name, block);
    int wrong = 0;
    for (const auto& [name, block] : tunes) {
        const bool wanted = names.empty() || names.count(name);
        if (!wanted && !names.count("check")) continue;
        const Tune tune(name, block);
        wrong += tune.check();
        if (wanted) tune.make();
    }
    if (wrong || names.count("check")) std::printf("%d wrong notes\n", wrong);
    return wrong > 0;
}

#include "common/assets/AssetRule.h"

#include <SDL2/SDL_hints.h>
#include <SDL2/SDL_mixer.h>

namespace {

bool canPlay() {
    static const bool open = SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE) &&
                             Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, MIX_DEFAULT_CHANNELS, 1024) == 0;
    return open;
}

void plays(const AssetFile& file) {
    if (!canPlay())
        return logError("{}: not tried, sounds can't be read here: {}", file.file, Mix_GetError());
    Mix_Chunk* sound = Mix_LoadWAV(file.file.c_str());
    if (!sound) logError("{}: is no sound: {}", file.file, Mix_GetError());
    else if (sound->alen == 0) logError("{}: is empty", file.file);
    Mix_FreeChunk(sound);
}
const AssetRule recordings("*.wav", plays);
const AssetRule tunes("*.ogg", plays);

}  // namespace

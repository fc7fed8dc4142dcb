#pragma once
#include <SDL2/SDL_surface.h>

#include <memory>

namespace engine {

struct FreeSurface {
    void operator()(SDL_Surface* s) const { SDL_FreeSurface(s); }
};
// Pixels that free themselves.
using OwnedSurface = std::unique_ptr<SDL_Surface, FreeSurface>;

}  // namespace engine

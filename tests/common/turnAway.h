#pragma once
#include "engine/widgets/Input.h"

#include <SDL2/SDL_events.h>

// The player looks into another window, or comes back to this one.
inline void turnAway(bool away = true) {
    SDL_Event turn{};
    turn.type = SDL_WINDOWEVENT;
    turn.window.event = away ? SDL_WINDOWEVENT_FOCUS_LOST : SDL_WINDOWEVENT_FOCUS_GAINED;
    engine::the<engine::Input>().handle(turn);
}

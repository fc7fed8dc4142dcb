#pragma once
#include "neighbours/Adverts.h"
#include "neighbours/Analytics.h"
#include "neighbours/Cloud.h"
#include "neighbours/GameCentre.h"
#include "neighbours/Screens.h"

#include <memory>

// How the lower rooms call upward. The profile and the match ask for a notice, a dialog, a video or an event
// here and never see who answers: the screens and the platform services put themselves in place when the game
// starts. All calls are pure, so none can end in nothing.
struct Neighbours {
    std::unique_ptr<Screens> screens;
    std::unique_ptr<Adverts> adverts;
    std::unique_ptr<Analytics> analytics;
    std::unique_ptr<Cloud> cloud;
    std::unique_ptr<GameCentre> gameCentre;

    // Tests and tools, which also run single rooms, fill the places with this before anybody asks.
    static inline void (*standIns)(Neighbours&) = nullptr;
    void load() {
        if (standIns) standIns(*this);
    }
};

inline Screens& screens() {
    return *the<Neighbours>().screens;
}
inline Adverts& adverts() {
    return *the<Neighbours>().adverts;
}
inline Analytics& analytics() {
    return *the<Neighbours>().analytics;
}
inline Cloud& cloud() {
    return *the<Neighbours>().cloud;
}
inline GameCentre& gameCentre() {
    return *the<Neighbours>().gameCentre;
}

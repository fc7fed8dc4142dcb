#pragma once
#include "neighbours/Adverts.h"
#include "neighbours/Analytics.h"
#include "neighbours/Cloud.h"
#include "neighbours/GameCentre.h"
#include "neighbours/Screens.h"

#include <memory>

// How the lower rooms call upward. The profile and the match ask for a notice, a dialog, a video or an event here and
// never see who answers: the screens and the platform services put themselves in place when the game starts. Until then, and in
// tests, every call goes to `Unanswered`, which writes it down.
struct Neighbours {
    std::unique_ptr<Screens> screens = std::make_unique<Screens>();
    std::unique_ptr<Adverts> adverts = std::make_unique<Adverts>();
    std::unique_ptr<Analytics> analytics = std::make_unique<Analytics>();
    std::unique_ptr<Cloud> cloud = std::make_unique<Cloud>();
    std::unique_ptr<GameCentre> gameCentre = std::make_unique<GameCentre>();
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

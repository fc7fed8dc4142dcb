#include "app/Services.h"

#include "neighbours/Neighbours.h"
#include "platform/analytics/GameAnalytics.h"
#include "screens/framework/GameScreens.h"

void startServices() {
    Neighbours& neighbours = the<Neighbours>();
    neighbours.screens = std::make_unique<GameScreens>();
    neighbours.analytics = std::make_unique<GameAnalytics>();
}

/*
 * Plugs the concrete services into the two places where the rest of the game looks them up,
 * Neighbours and Phone. The benches call it once the App exists and before they load a scene or
 * build a page.
 */
#include "app/Services.h"

#include "app/DesktopStore.h"
#include "engine/device/Device.h"
#include "neighbours/Neighbours.h"
#include "platform/Phone.h"
#include "platform/ads/AdManager.h"
#include "platform/ads/desktop/DesktopAdverts.h"
#include "platform/analytics/GameAnalytics.h"
#include "platform/services/ServerManagerEditor.h"
#include "platform/store/SDKAndroid.h"
#include "profile/common/MaskWordManager.h"
#include "screens/framework/GameScreens.h"

void startServices() {
    // Neighbours owns these five alone, so a second call would destroy the earlier ones and put
    // new ones in their place.
    Neighbours& neighbours = the<Neighbours>();
    neighbours.screens = std::make_unique<GameScreens>();
    neighbours.analytics = std::make_unique<GameAnalytics>();
    neighbours.adverts = std::make_unique<Ad::AdManager>();
    neighbours.gameCentre = std::make_unique<SDKAndroid>();
    neighbours.cloud = std::make_unique<ServerManagerEditor>();
    // As the first scene does, which a game may skip. Without its words the filter makes "*" of every name.
    the<Device>().logging = false;
    MaskWordManager::Instance().Init();
    the<Phone>().adverts = std::make_shared<DesktopAdverts>();
    the<Phone>().store = std::make_shared<DesktopStore>();
}

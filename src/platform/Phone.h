#pragma once
#include "platform/ads/AdSdk.h"
#include "platform/store/NvCommplatform.h"

// The other side of the bridge: what plays adverts, and the store's game centre. On a phone both are programs of their own, which
// call back from their own threads. Whoever runs the game puts them in place here. Without them no advert is ever loaded, and the
// game ends when the player asks for it.
struct Phone {
    std::shared_ptr<AdSdk> adverts = std::make_shared<AdSdk>();
    std::shared_ptr<NvCommplatform> store = std::make_shared<NvCommplatform>();
};

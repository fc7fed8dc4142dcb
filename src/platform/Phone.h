#pragma once
#include "platform/ads/AdSdk.h"
#include "platform/feedback/BruloFeedbackManager.h"
#include "platform/store/NvCommplatform.h"

// The other side of the bridge: what plays adverts, the store's game centre, and the publisher's letter box
// (docs/services.md). On a phone they are programs of their own, which call back from their own threads.
// Whoever runs the game puts them in place here. Without them no advert is ever loaded, and the game ends
// when the player asks for it.
struct Phone {
    std::shared_ptr<AdSdk> adverts = std::make_shared<AdSdk>();
    std::shared_ptr<NvCommplatform> store = std::make_shared<NvCommplatform>();
    std::shared_ptr<BruloFeedbackManager> feedback = std::make_shared<BruloFeedbackManager>();
};

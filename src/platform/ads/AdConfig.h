#pragma once
#include "engine/prelude.h"

#include <string>

namespace Ad {

// The account that adverts are shown for, "Settings/adverts": it is entered there, not in code.
struct AdConfig {
    static const AdConfig& get();

    std::string APP_ID, APP_KEY, ADJUST_KEY;
    std::string AD_ID_REWARD, AD_ID_REWARD2, AD_ID_FULL_SCREEN, AD_ID_BANNER;  // the kinds of adverts
    // The placement for each place in the game that asks for one.
    Dictionary<std::string, std::string> AdSceneId;

    void describe(Fields& f) {
        f("APP_ID", APP_ID)("APP_KEY", APP_KEY)("ADJUST_KEY", ADJUST_KEY);
        f("AD_ID_REWARD", AD_ID_REWARD)("AD_ID_REWARD2", AD_ID_REWARD2);
        f("AD_ID_FULL_SCREEN", AD_ID_FULL_SCREEN)("AD_ID_BANNER", AD_ID_BANNER)("AdSceneId", AdSceneId);
    }
};

}  // namespace Ad

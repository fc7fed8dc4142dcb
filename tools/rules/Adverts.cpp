/*
 * Checks the ids in the advert settings: the three fixed ones must have 32 hexadecimal digits and
 * the one of each place 14, and a wrong one is logged as an error under its name.
 */
#include "common/assets/AssetRule.h"
#include "platform/ads/AdConfig.h"

namespace {

bool isHexadecimal(const std::string& id, size_t length) {
    return id.size() == length && id.find_first_not_of("0123456789abcdefABCDEF") == id.npos;
}

// One wrong letter, and no advert ever comes.
const AssetRule account("Settings/adverts.json", [](const AssetFile& file) {
    // The values come from the game's own AdConfig; the file given here only names the place in
    // the message.
    const Ad::AdConfig& config = Ad::AdConfig::get();
    const auto check = [&](const std::string& name, const std::string& id, size_t length) {
        if (!isHexadecimal(id, length))
            logError("{}: {} needs {} hexadecimal digits", file.file, name, length);
    };
    check("APP_ID", config.APP_ID, 32);
    check("AD_ID_REWARD", config.AD_ID_REWARD, 32);
    check("AD_ID_FULL_SCREEN", config.AD_ID_FULL_SCREEN, 32);
    for (const auto& [place, id] : config.AdSceneId) check(place, id, 14);
});

}  // namespace

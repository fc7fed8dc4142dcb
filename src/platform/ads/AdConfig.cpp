#include "platform/ads/AdConfig.h"

#include "engine/assets/Resources.h"

namespace Ad {

namespace {
struct Account {
    AdConfig config;
    void load() {
        Reader lenient;
        FieldOf<AdConfig>::read(config, readData("Settings/adverts"), lenient);
    }
};
}  // namespace

const AdConfig& AdConfig::get() {
    return the<Account>().config;
}

}  // namespace Ad

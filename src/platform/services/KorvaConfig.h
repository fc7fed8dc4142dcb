#pragma once
#include "engine/prelude.h"

#include <optional>

namespace Config {

// What the publisher's service may set from afar; nothing so far.
struct ConfigData {
    void describe(Fields&) {}
};

// Holds that service's last word, which `RestClient` fetches. The ConfigsManager has the game's own tables.
struct KorvaConfig {
    static KorvaConfig& getInstance() { return the<KorvaConfig>(); }

    std::optional<ConfigData> config = ConfigData();  // nothing after a reply that could not be read
};

}  // namespace Config

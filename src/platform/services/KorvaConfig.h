#pragma once
#include "engine/prelude.h"

#include <optional>

namespace Config {

// What the publisher's service may set from afar; nothing so far.
struct ConfigData {
    void describe(Fields&) {}
};

// Holds the last word of that service, which `RestClient` fetches. The game's own tables are the ConfigsManager's.
struct KorvaConfig {
    static KorvaConfig& getInstance() { return the<KorvaConfig>(); }

    std::optional<ConfigData> config = ConfigData();  // nothing after a reply that could not be read
};

}  // namespace Config

#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// Where a device listens, as others are told: "enet://192.168.0.7:7777". Whoever was told replaces the host
// by the address that the telling came from.
struct Uri {
    std::string scheme, host;
    uint16_t port = 0;
    std::string path;  // with its slash; mostly empty

    std::string text() const;
    static std::optional<Uri> parse(std::string_view text);
};

}  // namespace engine

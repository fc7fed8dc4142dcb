#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

// The 32 layers that objects lie on: their names, and which touch each other. Both are in "Settings/layers".
class Layers {
public:
    void load();

    int number(std::string_view name) const;  // -1 when there is none
    const std::string& name(int layer) const { return _names[static_cast<size_t>(layer) & 31]; }
    bool meet(int a, int b) const { return _table[static_cast<size_t>(a) & 31] >> (b & 31) & 1; }
    void setMeet(int a, int b, bool meet);
    uint32_t mask(int layer) const { return 1u << (layer & 31); }
    uint32_t mask(std::string_view name) const;  // nothing for an unknown name
    // What rays look at, unless told otherwise: all but the layers that "Settings/layers" hides from them.
    uint32_t rayMask() const { return _rayMask; }

private:
    std::array<std::string, 32> _names;
    std::array<uint32_t, 32> _table{};
    uint32_t _rayMask = ~0u;
};

}  // namespace engine

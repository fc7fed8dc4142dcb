/*
 * Loads the layer names, the table of which layers meet and the mask for rays, and answers
 * questions about them. Each table row belongs to one layer and holds one bit for every other
 * layer and itself.
 */
#include "engine/object/Layers.h"

#include "engine/assets/Resources.h"
#include "engine/base/Log.h"

namespace engine {

//     {"names": {"8": "body1"}, "sets": [[8, 9, 18], [11, 12, 19]],
//      "apart": [["passing", "body1"]], "hiddenFromRays": ["passing"]}
//
// All layers meet, but for those of one set and pairs that are named apart. One is given by number or name.
void Layers::load() {
    _table.fill(~0u);
    const Value data = readData("Settings/layers");
    // Names are read before the rest, because numberOf looks them up.
    for (const auto& [number, name] : data["names"].asRecord()) {
        const int n = std::atoi(number.c_str());
        if (n >= 0 && n < 32) _names[static_cast<size_t>(n)] = name.asText();
    }
    const auto numberOf = [&](const Value& v) {
        const int n = v.isText() ? number(v.asText()) : static_cast<int>(v.asWhole(-1));
        if (n < 0 || n > 31) logError("{}:{}: there is no layer {}", v.file ? v.file : "", v.line, v.write());
        return n & 31;
    };
    // The loops also pair a layer with itself, so members of one layer stop meeting too. With the
    // set [8, 9, 18], row 8 loses those three bits and becomes 0xFFFBFCFF.
    for (const Value& set : data["sets"].asList())
        for (const Value& a : set.asList())
            for (const Value& b : set.asList()) setMeet(numberOf(a), numberOf(b), false);
    for (const Value& pair : data["apart"].asList())
        if (pair.asList().size() == 2) setMeet(numberOf(pair.asList()[0]), numberOf(pair.asList()[1]), false);
    for (const Value& hidden : data["hiddenFromRays"].asList()) _rayMask &= ~mask(numberOf(hidden));
}

int Layers::number(std::string_view name) const {
    // Layers without a name hold empty strings, which an empty search must not match.
    for (size_t i = 0; i < _names.size(); ++i)
        if (!name.empty() && _names[i] == name) return static_cast<int>(i);
    return -1;
}

uint32_t Layers::mask(std::string_view name) const {
    const int n = number(name);
    // Passed on, -1 would wrap round to bit 31.
    return n < 0 ? 0 : mask(n);
}

// Both rows are written, so that meet(a, b) and meet(b, a) agree.
void Layers::setMeet(int a, int b, bool meet) {
    const auto set = [meet](uint32_t& row, int bit) { row = meet ? row | 1u << bit : row & ~(1u << bit); };
    set(_table[static_cast<size_t>(a) & 31], b & 31);
    set(_table[static_cast<size_t>(b) & 31], a & 31);
}

}  // namespace engine

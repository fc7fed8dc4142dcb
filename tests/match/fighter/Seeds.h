#pragma once
#include "common/running/onAllCores.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <numeric>
#include <ostream>
#include <vector>

// What must hold for a ragdoll is measured over many seeds, each in a game of its own, on all cores.
constexpr int seeds = 100;

// One number of each seed.
struct Numbers : std::vector<float> {
    float min() const { return *std::min_element(begin(), end()); }
    float max() const { return *std::max_element(begin(), end()); }
    float mean() const { return std::accumulate(begin(), end(), 0.0f) / static_cast<float>(size()); }
    float part(float q) const {
        Numbers sorted = *this;
        std::sort(sorted.begin(), sorted.end());
        return sorted[static_cast<size_t>(q * static_cast<float>(size() - 1))];
    }
};
inline std::ostream& operator<<(std::ostream& out, const Numbers& n) {
    return out << fmt::format("mean {:.3f}, from {:.3f} to {:.3f}, 95 % up to {:.3f}", n.mean(), n.min(),
                              n.max(), n.part(0.95f));
}

// `play(seed)` answers an array of what it measured.
template <size_t count, class Play> std::array<Numbers, count> measure(Play play) {
    std::vector<std::array<float, count>> results(seeds);
    onAllCores(results.size(), [&](size_t i) { results[i] = play(static_cast<uint64_t>(i + 1)); });
    std::array<Numbers, count> numbers;
    for (const auto& result : results)
        for (size_t i = 0; i < count; ++i) numbers[i].push_back(result[i]);
    return numbers;
}

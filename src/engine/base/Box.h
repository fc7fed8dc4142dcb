#pragma once
#include "engine/base/Vec.h"

#include <algorithm>

namespace engine {

// An upright rectangle; y points up.
struct Box {
    Vec2 min, max;  // y up
    Vec2 size() const { return max - min; }
    Vec2 center() const { return (min + max) * 0.5f; }
    bool contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    // What both cover; without size where they don't meet.
    Box cut(const Box& o) const {
        const Vec2 low(std::max(min.x, o.min.x), std::max(min.y, o.min.y));
        return {low, {std::max(low.x, std::min(max.x, o.max.x)), std::max(low.y, std::min(max.y, o.max.y))}};
    }
    bool operator==(const Box&) const = default;
};

}  // namespace engine

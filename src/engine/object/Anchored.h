#pragma once
#include "engine/base/Vec.h"

namespace engine {

// A component by which its object's place counts from something else than its parent's origin, as that of a
// widget does.
class Anchored {
public:
    virtual ~Anchored() = default;
    virtual void setAnchored(Vec2 place) = 0;
};

}  // namespace engine

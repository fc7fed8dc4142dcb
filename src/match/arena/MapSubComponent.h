#pragma once
#include "match/state/Announcing.h"

// A part of a map that is put back as it was before each round. In a network match the host alone moves
// things and lets them appear, and they follow on the other device; so whatever does either asks `decides()`
// first, and makes things with `make`.
class MapSubComponent : public Announcing {
public:
    virtual void ResetMap() = 0;
    virtual bool isOfGroup() const { return false; }  // another part puts it back, and not the map itself
};

// It moves its own object. On the other device that follows the host's, with a body or without.
class MovesItself {
public:
    virtual ~MovesItself() = default;
};

#pragma once
#include "engine/prelude.h"

// A part of a map that is put back as it was before each round.
class MapSubComponent : public Component {
public:
    virtual void ResetMap() = 0;
};

#pragma once
#include "engine/prelude.h"

// Ground that throws up whoever sets a foot on it.
class IJumpPad {
public:
    virtual ~IJumpPad() = default;
    virtual float push() = 0;  // units a second; 0 while it still swings from the last throw
    virtual void PlayEffect(Vec3 position) = 0;
};

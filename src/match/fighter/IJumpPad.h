#pragma once
#include "engine/prelude.h"

// Ground that throws up whoever sets a foot on it.
class IJumpPad {
public:
    virtual ~IJumpPad() = default;
    virtual float push() const = 0;  // units a second
    virtual void PlayEffect(Vec3 position) = 0;
};

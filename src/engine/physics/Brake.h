#pragma once
#include "engine/physics/Joint.h"

namespace engine {

// Keeps the body on its object still, with limited strength. Unlike a frozen body it gives way to what is
// stronger, scenery that moves for one, and doesn't try to get back afterwards; so nothing builds up that
// would be let loose when it is switched off.
class Brake : public Joint {
public:
    void describe(Fields& f) override;

protected:
    b2Joint* make(const Ends& ends) override;

private:
    float _force = 100, _torque = 100;  // the most that it holds against
};

}  // namespace engine

#pragma once
#include "engine/base/Rotation.h"

#include <cstdint>

namespace engine {

// The one source of chance. The same seed gives the same numbers on every machine. Who needs two takes one
// after the other: within one call the compiler chooses which is drawn first.
class Random {
public:
    explicit Random(uint64_t seed = 1) { this->seed(seed); }

    void seed(uint64_t seed);
    uint32_t next();
    int range(int from, int to);  // `to` is never drawn; an empty range gives `from`
    float range(float from, float to);
    float part() { return static_cast<float>(next() >> 8) / 16777216.0f; }  // 0 to below 1
    Vec2 inCircle();                                                        // radius 1
    Vec3 inSphere();                                                        // radius 1
    Rotation rotation();  // any turn in space, each as likely

private:
    uint64_t _state = 0;
};

}  // namespace engine

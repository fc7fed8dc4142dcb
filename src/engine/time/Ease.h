#pragma once
#include "engine/object/Fields.h"

namespace engine {

// How a change spreads over its time. "In" starts slowly, "out" ends slowly.
enum class Ease { quadraticOut, linear, quadraticIn, sineIn, quinticOut };

template <> struct EnumNames<Ease> {
    static constexpr std::pair<const char*, Ease> all[] = {{"quadraticOut", Ease::quadraticOut},
                                                           {"linear", Ease::linear},
                                                           {"quadraticIn", Ease::quadraticIn},
                                                           {"sineIn", Ease::sineIn},
                                                           {"quinticOut", Ease::quinticOut}};
};

// How much of the change is done after this part of its time; both run from 0 to 1.
float eased(Ease ease, float part);

}  // namespace engine

#pragma once
#include "engine/prelude.h"

#include <vector>

namespace Game {

// Hides all the others. A number that is none of them, as -1, hides all.
inline void showOnly(const std::vector<Ref<Object>>& choices, int index) {
    for (size_t i = 0; i < choices.size(); ++i) choices[i]->show(static_cast<int>(i) == index);
}

// The same, but such a number changes nothing.
inline void showOneIfThere(const std::vector<Ref<Object>>& choices, int index) {
    if (index >= 0 && index < std::ssize(choices)) showOnly(choices, index);
}

}  // namespace Game

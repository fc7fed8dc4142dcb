#pragma once
#include "engine/prelude.h"

#include <functional>
#include <map>

namespace UI::Common {

// The answer of a button to a press: it dips and comes back in 0.2 s of real time, and only then does what it is for. Presses
// meanwhile are ignored. Nearly every button's operation begins with
//
//     Effect::rebound(_buyButton, [this] { buy(); });
//
// The button's end drops the call.
class Effect {
public:
    static void rebound(const Ref<Object>& button, std::function<void()> callback = {});
};

}  // namespace UI::Common

#pragma once
#include "engine/prelude.h"

#include <functional>

namespace UI::Common {

// The answer of a button to a press: it dips and comes back in 0.2 s of real time, and only then does what it
// is for. Presses meanwhile are ignored, also those of other buttons: two fingers can neither pay twice nor
// lead two ways. Nearly every button's operation begins with
//
//     Effect::rebound(_buyButton, [this] { buy(); });
//
// The call is dropped when the button has ended or was hidden. The answer is whether the press has begun.
class Effect {
public:
    static bool rebound(const Ref<Object>& button, std::function<void()> callback = {});
};

}  // namespace UI::Common

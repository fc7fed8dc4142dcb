#pragma once
#include "engine/prelude.h"

#include <functional>

// What the two ways to the publisher's letter box share. The game's own dialogs use neither.
struct BRFeedbackBase {
    static constexpr const char* SDK_VERSION = "1.0.0";
    using BruloFeedback = std::function<void(bool isSuccess, std::string errorMessage)>;

    // Set by whoever sends feedback. Without one, answers are dropped.
    static BruloFeedback& onFeedback() { return the<Callback>().onFeedback; }

private:
    struct Callback {
        BruloFeedback onFeedback;
    };
};

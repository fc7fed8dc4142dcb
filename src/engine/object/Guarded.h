#pragma once
#include "engine/base/Log.h"
#include "engine/object/Object.h"

namespace engine {

// Runs a callback of a component. What it throws is logged with the component's name, and the caller goes on.
template <class Callback> void guarded(Component& c, const char* callback, Callback run) {
    try {
        run();
    } catch (...) {
        logFailure(fmt::format("{} of {} on \"{}\"", callback, c.className(), c.object().name()).c_str());
    }
}

}  // namespace engine

#include "engine/time/Standstill.h"

#include "engine/App.h"
#include "engine/time/Clock.h"

#include <algorithm>

namespace engine {

// Before the steps of each frame: reasons may be gone, and others who set the clock don't know of them.
Standstill::Standstill() {
    App::current().at(Stage::input, [this] { follow(); });
}

void Standstill::begin(Referable& reason) {
    const auto isIt = [&](const Ref<Referable>& known) { return known.get() == &reason; };
    if (std::none_of(_reasons.begin(), _reasons.end(), isIt)) _reasons.push_back(&reason);
    follow();
}

void Standstill::end(const Referable& reason) {
    std::erase_if(_reasons, [&](const Ref<Referable>& it) { return it.get() == &reason; });
    follow();
}

void Standstill::follow() {
    std::erase_if(_reasons, [](const Ref<Referable>& it) { return !it; });
    if (_reasons.empty() && !_stands) return;
    _stands = !_reasons.empty();
    the<Clock>().setStopped(_stands);
}

}  // namespace engine

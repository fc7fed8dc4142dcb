#include "engine/time/Standstill.h"

#include "engine/App.h"
#include "engine/time/Clock.h"

#include <algorithm>
#include <utility>

namespace engine {

// Before the steps of each frame: reasons may be gone, and others who set the clock don't know of them.
Standstill::Standstill() {
    App::current().at(Stage::input, [this] { follow(); });
}

void Standstill::begin(Referable& reason, std::function<void()> close) {
    add({&reason, std::move(close)});
}

void Standstill::join(Referable& reason, std::function<void()> close) {
    add({&reason, std::move(close), !_stands});
}

void Standstill::add(Reason reason) {
    const auto isIt = [&](const Reason& known) { return known.of.get() == reason.of.get(); };
    if (std::none_of(_reasons.begin(), _reasons.end(), isIt)) _reasons.push_back(std::move(reason));
    follow();
}

void Standstill::end(const Referable& reason) {
    std::erase_if(_reasons, [&](const Reason& it) { return it.of.get() == &reason; });
    follow();
}

void Standstill::follow() {
    std::erase_if(_reasons, [](const Reason& it) { return !it.of; });
    if (!_shared) {
        if (hasReason() || _stands) set(hasReason());
        return;
    }
    const bool asks = std::any_of(_reasons.begin(), _reasons.end(), [](const Reason& it) { return it.asks; });
    if (std::exchange(_isAsked, asks) != asks) _shared->askFor(asks);
}

void Standstill::set(bool stands) {
    _stands = stands;
    the<Clock>().setStopped(stands);
}

// ---- shared

// From now on only the shared clock stops this one: what did so before may be gone, like a question that the
// match has cut short.
void Standstill::share(SharedClock* clock) {
    if (_stands) set(false);
    _shared = clock;
    _isAsked = false;
}

// What was open here when the break was asked for may have been closed before it came; then it ends again
// with the next frame.
void Standstill::stand(bool isAskedHere) {
    _isAsked |= isAskedHere;
    set(true);
}

void Standstill::goOn() {
    if (!_shared || !_stands) return;
    set(false);
    _isAsked = false;
    for (const Reason& reason : std::exchange(_reasons, {}))
        if (reason.of && reason.close) reason.close();
}

}  // namespace engine

#include "engine/time/Calls.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/time/Turns.h"

namespace engine {

Calls::Calls() {
    App::current().at(Stage::delayed, [this] { run(); });
}

void Calls::after(float seconds, Referable* owner, std::function<void()> call, bool unscaled) {
    every(seconds, -1, owner, std::move(call), unscaled);
}

void Calls::every(float first, float interval, Referable* owner, std::function<void()> call, bool unscaled) {
    _waiting.push_back(std::make_shared<Call>(
        Call{owner, {}, std::move(call), first, interval, unscaled, the<Turns>().now}));
}

void Calls::operation(Component& owner, std::string_view name, float first, float interval, bool unscaled) {
    const std::string operation(name);
    every(first, interval, &owner, [&owner, operation] { owner.call(operation); }, unscaled);
    _waiting.back()->operation = operation;
}

void Calls::cancel(const Referable& owner) {
    for (const auto& c : _waiting)
        if (c->owner.get() == &owner) c->cancelled = true;
}

void Calls::cancel(const Referable& owner, std::string_view operation) {
    for (const auto& c : _waiting)
        if (c->owner.get() == &owner && c->operation == operation) c->cancelled = true;
}

// The one that waits longest beyond its time, so that a long frame keeps their order.
std::shared_ptr<Calls::Call> Calls::mostOverdue() const {
    const Clock& clock = the<Clock>();
    std::shared_ptr<Call> found;
    for (const auto& c : _waiting) {
        if (c->cancelled || !c->owner || c->askedIn == the<Turns>().now || c->left > Clock::moment) continue;
        if (clock.stopped() && !c->unscaled) continue;
        if (!found || c->left < found->left - Clock::moment) found = c;
    }
    return found;
}

void Calls::run() {
    const Clock& clock = the<Clock>();
    for (const auto& c : _waiting)
        if (c->askedIn != the<Turns>().now) c->left -= c->unscaled ? clock.unscaledFrame() : clock.frame();
    while (const std::shared_ptr<Call> c = mostOverdue()) {
        c->left += c->interval;
        if (c->interval < 0) c->cancelled = true;
        else if (c->interval < Clock::moment) c->askedIn = the<Turns>().now;  // once a frame
        try {
            c->run();
        } catch (...) {
            logFailure(("the delayed call " + c->operation).c_str());
        }
    }
    std::erase_if(_waiting, [](const auto& c) { return c->cancelled || !c->owner; });
}

}  // namespace engine

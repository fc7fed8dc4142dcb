#include "engine/time/Calls.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"

namespace engine {

Calls::Calls() {
    App::current().at(Stage::delayed, [this] { run(); });
}

void Calls::after(float seconds, Referable* owner, std::function<void()> call, bool unscaled) {
    every(seconds, -1, owner, std::move(call), unscaled);
}

void Calls::every(float first, float interval, Referable* owner, std::function<void()> call, bool unscaled) {
    _waiting.push_back(std::make_shared<Call>(
        Call{owner, {}, std::move(call), first, interval, unscaled, the<Clock>().frames()}));
}

void Calls::operation(Component& owner, std::string_view name, float first, float interval, bool unscaled) {
    const std::string operation(name);
    every(
        first, interval, &owner, [&owner, operation] { owner.call(operation); }, unscaled);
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

void Calls::run() {
    const Clock& clock = the<Clock>();
    const std::vector<std::shared_ptr<Call>> now = _waiting;
    for (const auto& c : now) {
        if (c->cancelled || c->askedIn == clock.frames()) continue;
        c->left -= c->unscaled ? clock.unscaledFrame() : clock.frame();
        const bool moving = c->unscaled || !clock.stopped();
        if (c->left > 0 || !moving) continue;
        if (!c->owner) {
            c->cancelled = true;
            continue;
        }
        if (c->interval < 0) c->cancelled = true;
        else c->left += c->interval;
        try {
            c->run();
        } catch (...) {
            logFailure(("the delayed call " + c->operation).c_str());
        }
    }
    std::erase_if(_waiting, [](const auto& c) { return c->cancelled || !c->owner; });
}

}  // namespace engine

#include "screens/framework/Effect.h"

#include "engine/time/Tween.h"
#include "engine/widgets/PopIn.h"
#include "screens/framework/SafeButton.h"

namespace {

constexpr float dip = 0.95f, way = 0.1f;  // of its size; seconds

// The presses under way, by the button's number.
struct Presses {
    std::map<uint64_t, Ref<Tween>> running;
};

void finish(Object& button, const std::function<void()>& callback) {
    the<Presses>().running.erase(button.number());
    if (SafeButton* guard = button.get<SafeButton>()) {
        if (!guard->canTouch()) return;
        guard->touch();
    }
    if (callback) callback();
}

}  // namespace

namespace UI::Common {

void Effect::rebound(const Ref<Object>& button, std::function<void()> callback) {
    if (!button) return;
    auto& running = the<Presses>().running;
    std::erase_if(running, [](const auto& press) { return !press.second; });
    if (running.contains(button->number())) return;
    const Vec3 size = PopIn::finalScale(*button);
    Sequence& press = sequence(*button);
    press.append(scaleTo(*button, Vec3(dip * size.x, dip * size.y, size.z), way));
    press.append(scaleTo(*button, size, way)).unscaled().onDone([button, call = std::move(callback)] {
        finish(*button, call);
    });
    running[button->number()] = &press;
}

}  // namespace UI::Common

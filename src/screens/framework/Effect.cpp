#include "screens/framework/Effect.h"

#include "engine/time/Tween.h"
#include "engine/widgets/PopIn.h"
#include "screens/framework/SafeButton.h"

namespace {

constexpr float dip = 0.95f, way = 0.1f;  // of its size; seconds

// The press under way.
struct Press {
    Ref<Tween> running;
};

void finish(const Object& button, const std::function<void()>& callback) {
    the<Press>().running = {};
    if (!button.isShown()) return;
    if (SafeButton* guard = button.get<SafeButton>()) {
        if (!guard->canTouch()) return;
        guard->touch();
    }
    if (callback) callback();
}

}  // namespace

namespace UI::Common {

bool Effect::rebound(const Ref<Object>& button, std::function<void()> callback) {
    if (!button || the<Press>().running) return false;
    const Vec3 size = PopIn::finalScale(*button);
    Sequence& press = sequence(*button);
    press.append(scaleTo(*button, Vec3(dip * size.x, dip * size.y, size.z), way));
    press.append(scaleTo(*button, size, way)).unscaled().onDone([button, call = std::move(callback)] {
        finish(*button, call);
    });
    the<Press>().running = &press;
    return true;
}

}  // namespace UI::Common

#include "screens/modes/StepAside.h"

#include <algorithm>

namespace {
const Registered<StepAside> registered("StepAside");
constexpr float hopTime = 0.3f;    // seconds
constexpr float hopHeight = 50;    // units
constexpr float stepBack = -0.1f;  // of the way aside
}  // namespace

void StepAside::created() {
    _home = object().get<Rect>()->anchored();
}

void StepAside::disabled() {
    stand(0);
}

void StepAside::frame() {
    const float way = the<Clock>().unscaledFrame() / hopTime;
    const bool hasRoom = !_otherPlace || _otherPlace->ownFlag();
    const float wanted = _place->ownFlag() ? (hasRoom ? 0 : stepBack) : (hasRoom ? 1 : 0);
    if (_away != wanted) stand(std::clamp(wanted, _away - way, _away + way));
}

void StepAside::stand(float away) {
    _away = away;
    const float height = std::max(0.0f, 4 * hopHeight * away * (1 - away));
    object().get<Rect>()->setAnchored(_home + Vec2(_aside * away, height));
}

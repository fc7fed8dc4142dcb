#include "match/tutorial/GuideHand.h"

#include "engine/time/Tween.h"

namespace {
const Registered<GuideHand> registered("GuideHand");
constexpr float slideTime = 0.9f;  // seconds
}  // namespace

void GuideHand::enabled() {
    moveLocalXTo(object(), _from + _way, slideTime).loop().unscaled();
}

void GuideHand::disabled() {
    killTweens(object());
    object().setLocalPosition({_from, object().localPosition().y, 0});
}

#include "screens/framework/ScrollHint.h"

namespace {
const Registered<ScrollHint> registered("ScrollHint");
constexpr float waitTime = 0.8f, rollTime = 2;  // seconds
}  // namespace

void ScrollHint::play() {
    object().show();
    _scroll->setPlace({0, 0});
    _tween = &tweenNumber(*this, 0, 1, rollTime, [this](float place) { _scroll->setPlace({0, place}); });
    _tween->ease(Ease::quadraticIn).delay(waitTime).unscaled().onDone([this] { object().hide(); });
}

void ScrollHint::stop() {
    kill(_tween);
    object().hide();
}

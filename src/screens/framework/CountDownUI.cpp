#include "screens/framework/CountDownUI.h"

#include "engine/time/WallClock.h"

#include <cmath>

namespace {

const Registered<CountDownUI> registered("CountDownUI");

// Whole days are left out.
std::string written(int64_t ticks) {
    const int64_t seconds = ticks / DateTime::second;
    return formatText("{0:00}:{1:00}:{2:00}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
}

}  // namespace

void CountDownUI::SetTime(int64_t ticks, std::function<void()> overCallback) {
    _endTime = the<WallClock>().utc().ticks() + ticks;
    _overCallback = std::move(overCallback);
    _isTimeOver = false;
    _frameTime = 0;
    refresh();
}

void CountDownUI::frame() {
    if (_isTimeOver) return;
    _frameTime += the<Clock>().unscaledFrame();
    if (_frameTime < 1) return;
    _frameTime = std::fmod(_frameTime, 1.0f);
    refresh();
}

void CountDownUI::refresh() {
    const int64_t left = _endTime - the<WallClock>().utc().ticks();
    _isTimeOver = left < 0;
    _txtTime->set(written(std::max<int64_t>(left, 0)));
    if (!_isTimeOver) return;
    if (const auto call = _overCallback) call();  // which may count down anew
}

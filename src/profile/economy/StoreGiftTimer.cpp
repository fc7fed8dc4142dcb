#include "profile/economy/StoreGiftTimer.h"

#include "engine/time/WallClock.h"

namespace {
const Registered<StoreGiftTimer> registered("StoreGiftTimer");
}

void StoreGiftTimer::frame() {
    _tempTime += the<Clock>().frame();
    if (_tempTime < 1) return;
    _tempTime -= 1;
    const int64_t left = refreshTime - the<WallClock>().local().ticks();
    _txtTime->set(GetTimeString(left));
    if (left < 0) _txtTime->object().hide();
}

std::string StoreGiftTimer::GetTimeString(int64_t ticks) {
    const int64_t seconds = ticks / DateTime::second;
    return formatText("{0}:{1:00}:{2:00}", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

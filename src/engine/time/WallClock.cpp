#include "engine/time/WallClock.h"

#include "engine/App.h"
#include "engine/time/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace engine {

namespace {
const DateTime unixStart(1970, 1, 1);
}

WallClock::WallClock() : _live(App::current().settings().live), _start(2025, 3, 1, 12) {}

DateTime WallClock::utc() const {
    using Ticks = std::chrono::duration<int64_t, std::ratio<1, DateTime::second>>;
    if (_live) {
        const auto sinceStart = std::chrono::system_clock::now().time_since_epoch();
        return DateTime::ofTicks(unixStart.ticks() + std::chrono::duration_cast<Ticks>(sinceStart).count());
    }
    const double passed = the<Clock>().unscaledSeconds() - _startedAt;
    return _start.plusSeconds(std::round(passed * 1000) / 1000);  // frames are a little off as floats
}

DateTime WallClock::toLocal(DateTime utc) const {
    if (!_live) return utc.plusSeconds(_hoursAhead * 3600);
    const std::time_t moment = static_cast<std::time_t>(std::floor(utc.secondsSince(unixStart)));
    std::tm there{};
    localtime_r(&moment, &there);
    return utc.plusSeconds(static_cast<double>(there.tm_gmtoff));
}

void WallClock::set(DateTime utc, double hoursAhead) {
    _live = false;
    _start = utc;
    _startedAt = the<Clock>().unscaledSeconds();
    _hoursAhead = hoursAhead;
}

}  // namespace engine

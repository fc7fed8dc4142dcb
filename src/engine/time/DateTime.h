#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A date with its time, counted in ticks of 100 ns since the year 1 began. That beginning also stands for
// "never". Whether it is meant in UTC or as the player's clock shows it, whoever keeps it knows; `WallClock`
// gives both. Sums that leave the years 1 to 9999 stop at their ends.
class DateTime {
public:
    static constexpr int64_t second = 10'000'000, day = 86'400 * second;  // in ticks

    DateTime() = default;
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);  // must exist
    static DateTime ofTicks(int64_t ticks);

    int64_t ticks() const { return _ticks; }
    auto operator<=>(const DateTime&) const = default;

    struct Parts {
        int year, month, day, hour, minute, second;
    };
    Parts parts() const;
    DateTime midnight() const { return ofTicks(_ticks - _ticks % day); }  // at which its day began
    DateTime plusDays(int days) const;
    DateTime plusSeconds(double seconds) const;
    double secondsSince(DateTime earlier) const;

    // "yyyyMMddHH:mm:ss", as dates are saved. Nothing comes of a text in any other form, or of a day that
    // doesn't exist.
    std::string text() const;
    static std::optional<DateTime> parse(std::string_view text);

private:
    int64_t _ticks = 0;
};

}  // namespace engine

#include "engine/time/DateTime.h"

#include "engine/base/Texts.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <fmt/format.h>

namespace engine {

namespace {

constexpr std::chrono::sys_days yearOne = std::chrono::year(1) / 1 / 1;
constexpr int64_t end =
    (std::chrono::sys_days(std::chrono::year(10000) / 1 / 1) - yearOne).count() * DateTime::day;

}  // namespace

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    const std::chrono::sys_days date = std::chrono::year(year) / month / day;
    *this = ofTicks((date - yearOne).count() * DateTime::day +
                    (hour * 3600 + minute * 60 + second) * DateTime::second);
}

DateTime DateTime::ofTicks(int64_t ticks) {
    DateTime date;
    date._ticks = std::clamp<int64_t>(ticks, 0, end - 1);
    return date;
}

DateTime::Parts DateTime::parts() const {
    const std::chrono::year_month_day date = yearOne + std::chrono::days(_ticks / day);
    const int seconds = static_cast<int>(_ticks % day / second);
    return {static_cast<int>(date.year()),
            static_cast<int>(static_cast<unsigned>(date.month())),
            static_cast<int>(static_cast<unsigned>(date.day())),
            seconds / 3600,
            seconds / 60 % 60,
            seconds % 60};
}

DateTime DateTime::plusDays(int days) const {
    constexpr int64_t all = end / day;
    return ofTicks(_ticks + std::clamp<int64_t>(days, -all, all) * day);
}

DateTime DateTime::plusSeconds(double seconds) const {
    return ofTicks(_ticks + std::llrint(std::clamp(seconds * second, -1.0 * end, 1.0 * end)));
}

double DateTime::secondsSince(DateTime earlier) const {
    return static_cast<double>(_ticks - earlier._ticks) / second;
}

std::string DateTime::text() const {
    const Parts p = parts();
    return fmt::format("{:04}{:02}{:02}{:02}:{:02}:{:02}", p.year, p.month, p.day, p.hour, p.minute,
                       p.second);
}

std::optional<DateTime> DateTime::parse(std::string_view text) {
    if (text.size() != 16 || text[10] != ':' || text[13] != ':') return {};
    const auto number = [&](size_t from, size_t digits) {
        const std::string_view part = text.substr(from, digits);
        const bool plain = part.find_first_not_of("0123456789") == part.npos;
        return plain ? parseNumber<int>(part).value_or(-1) : -1;
    };
    const int year = number(0, 4), month = number(4, 2), day = number(6, 2);
    const int hour = number(8, 2), minute = number(11, 2), second = number(14, 2);
    const bool time = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
    if (!time || year < 1 || month < 1 || day < 1 || !(std::chrono::year(year) / month / day).ok()) return {};
    return DateTime(year, month, day, hour, minute, second);
}

}  // namespace engine

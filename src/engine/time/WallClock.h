#pragma once
#include "engine/time/DateTime.h"

namespace engine {

// What day and time it is, in UTC and as the player's clock shows it. When somebody plays it goes by the
// device. Everywhere else it begins at the same date in every run and moves on with the frames, so that tests
// and tools always see the same.
class WallClock {
public:
    WallClock();

    DateTime utc() const;
    DateTime local() const { return toLocal(utc()); }
    DateTime toLocal(DateTime utc) const;

    // From now on it is this date, moving on with the frames, and the player's clock is so many hours ahead
    // of it.
    void set(DateTime utc, double hoursAhead = 0);

private:
    bool _live;
    DateTime _start;
    double _startedAt = 0, _hoursAhead = 0;
};

}  // namespace engine

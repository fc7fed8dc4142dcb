#pragma once
#include <algorithm>

// How long a service that has failed is left alone: twice as long each time, up to two minutes. The first
// retry is number 1.
inline float secondsBeforeRetry(int number) {
    constexpr int longest = 10;
    return 0.1f * static_cast<float>(1 << std::min(number, longest));
}

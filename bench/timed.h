#pragma once
#include <chrono>
#include <ctime>

// How many seconds it takes.
template <class Run> double timed(Run run) {
    const auto start = std::chrono::steady_clock::now();
    run();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// How many seconds of this thread's processor time it takes: other work on the machine counts for little.
template <class Run> double timedByProcessor(Run run) {
    const auto now = [] {
        timespec time;
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
    };
    const double start = now();
    run();
    return now() - start;
}

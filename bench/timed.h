#pragma once
#include <chrono>

// How many seconds it takes.
template <class Run> double timed(Run run) {
    const auto start = std::chrono::steady_clock::now();
    run();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

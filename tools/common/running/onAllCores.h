#pragma once
#include <SDL2/SDL_thread.h>

#include <algorithm>
#include <atomic>
#include <thread>
#include <vector>

// Runs `task` once for each number below `count`, on all cores, and comes back when all is done. A task may
// have a game of its own.
template <class Task> void onAllCores(size_t count, Task task) {
    std::atomic<size_t> next{0};
    std::vector<std::jthread> threads;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
        threads.emplace_back([&] {
            for (size_t number; (number = next++) < count;) task(number);
            SDL_TLSCleanup();  // which it does itself only for threads of its own
        });
}

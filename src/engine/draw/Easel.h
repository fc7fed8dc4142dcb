#pragma once
#include <condition_variable>
#include <deque>
#include <functional>
#include <mutex>
#include <thread>

namespace engine {

// Paints on a thread of its own what would hold up a frame. An order runs there, and what it returns runs in
// the game's thread when that comes to fetch it. Orders that are still open at the end are dropped.
class Easel {
public:
    using Delivery = std::function<void()>;

    Easel();
    void order(std::function<Delivery()> paint, bool urgent);  // an urgent one goes before those that wait
    Delivery fetch();                                          // nothing while none is finished

private:
    void work(const std::stop_token& stop);

    std::mutex _mutex;
    std::condition_variable_any _ordered;
    std::deque<std::function<Delivery()>> _orders;
    std::deque<Delivery> _finished;
    std::jthread _thread;  // the last, so that it ends first
};

}  // namespace engine

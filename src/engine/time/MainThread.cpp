#include "engine/time/MainThread.h"

#include "engine/App.h"
#include "engine/base/Log.h"

#include <mutex>
#include <utility>
#include <vector>

namespace engine {

struct MainThread::Waiting {
    std::mutex guard;
    std::vector<std::function<void()>> work;
    bool open = true;

    std::vector<std::function<void()>> take() {
        const std::lock_guard lock(guard);
        return std::exchange(work, {});
    }
};

void MainThread::Door::pass(std::function<void()> work) const {
    const std::lock_guard lock(_waiting->guard);
    if (_waiting->open) _waiting->work.push_back(std::move(work));
}

MainThread::MainThread() : _waiting(std::make_shared<Waiting>()) {
    App::current().at(Stage::input, [this] { run(); });
}

MainThread::~MainThread() {
    {
        const std::lock_guard lock(_waiting->guard);
        _waiting->open = false;
    }
    _waiting->take();
}

void MainThread::run() {
    for (const std::function<void()>& work : _waiting->take()) {
        try {
            work();
        } catch (...) {
            logFailure("something that another thread handed over");
        }
    }
}

}  // namespace engine

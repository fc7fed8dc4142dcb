#include "common/network/TwoGames.h"

#include "engine/network/Network.h"

GameThread::GameThread(const AppSettings& settings) : _thread([this, settings] { work(settings); }) {
    run([] {});
}

GameThread::~GameThread() {
    {
        const std::lock_guard lock(_mutex);
        _isOver = true;
    }
    _changed.notify_all();
    _thread.join();
}

void GameThread::run(const std::function<void()>& task) {
    std::unique_lock lock(_mutex);
    _task = &task;
    _changed.notify_all();
    _changed.wait(lock, [this] { return !_task; });
    if (_failure) std::rethrow_exception(std::exchange(_failure, nullptr));
}

void GameThread::work(const AppSettings& settings) {
    setLogListener([this](LogLevel level, const std::string& text) {
        if (level != LogLevel::info) log.push_back(text);
    });
    const App app(settings);
    std::unique_lock lock(_mutex);
    for (;;) {
        _changed.wait(lock, [this] { return _task || _isOver; });
        if (_isOver) return;
        try {
            (*_task)();
        } catch (...) {
            _failure = std::current_exception();
        }
        _task = nullptr;
        _changed.notify_all();
    }
}

TwoGames::TwoGames(const AppSettings& settings) : _host(settings), _joiner(settings) {
    both([this] { the<Network>().makeTransport = [this] { return line.end(); }; });
}

void TwoGames::frames(int count, float seconds) {
    for (int i = 0; i < count; ++i) both([seconds] { App::current().frame(seconds); });
}

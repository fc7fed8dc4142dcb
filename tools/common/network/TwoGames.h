#pragma once
#include "common/network/SimulatedLine.h"
#include "engine/prelude.h"

#include <condition_variable>
#include <functional>
#include <thread>

// A game without a window on a thread of its own. What is run there is over when `run` returns.
class GameThread {
public:
    explicit GameThread(const AppSettings& settings);
    ~GameThread();

    void run(const std::function<void()>& task);  // exceptions come out here
    std::vector<std::string> log;                 // warnings and errors

private:
    void work(const AppSettings& settings);

    std::mutex _mutex;
    std::condition_variable _changed;
    const std::function<void()>* _task = nullptr;
    std::exception_ptr _failure;
    bool _isOver = false;
    std::thread _thread;  // the last one, so that all else is there when it starts
};

// A host and a joiner who play over a simulated line, frame by frame in step, so that it comes out the same
// each time.
class TwoGames {
public:
    explicit TwoGames(const AppSettings& settings = {});

    template <class Task> auto host(Task task) { return on(_host, task); }
    template <class Task> auto joiner(Task task) { return on(_joiner, task); }
    template <class Task> void both(Task task) { host(task), joiner(task); }
    void frames(int count, float seconds = Clock::step);
    // Frames until it is so on the joiner or the host, at most as many as that; answers whether it is.
    template <class Is> bool until(GameThread& game, Is is, int most = 500) {
        for (int i = 0; i < most && !on(game, is); ++i) frames(1);
        return on(game, is);
    }
    GameThread& hostThread() { return _host; }
    GameThread& joinerThread() { return _joiner; }

    SimulatedLine line;

private:
    template <class Task> static auto on(GameThread& game, Task task) {
        using Result = decltype(task());
        if constexpr (std::is_void_v<Result>) game.run(task);
        else {
            Result result{};
            game.run([&] { result = task(); });
            return result;
        }
    }

    GameThread _host, _joiner;
};

#pragma once
#include "engine/base/Ref.h"

#include <coroutine>
#include <exception>
#include <utility>

// A function that waits in its middle and goes on in a later frame:
//
//     Routine NoticeTimer::fetch() {
//         co_await seconds(2);
//         const auto answer = post(...);
//         while (!answer->done()) co_await nextFrame();
//         co_await show(answer->text());  // another routine; its exceptions arrive here
//     }
//     startRoutine(*this, fetch());
//
// It runs at once up to its first wait. It ends where it stands when its owner is gone or was hidden in
// between, even if it is shown again by then; its variables end in order. What it starts with `startRoutine`
// runs on its own. Take parameters by value, and use member functions: what a lambda has captured is gone
// after the first wait.
namespace engine {

class Wait;

class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine(Routine&& other) noexcept : _handle(std::exchange(other._handle, {})) {}
    Routine& operator=(Routine&&) = delete;
    ~Routine() {
        if (_handle) _handle.destroy();
    }

    // Waiting for it: it runs in place of the one that waits.
    bool await_ready() const { return false; }
    Handle await_suspend(Handle waiting);
    void await_resume() const;

private:
    friend class RunningRoutine;
    explicit Routine(Handle handle) : _handle(handle) {}
    Handle _handle;
};

class RunningRoutine;

struct Routine::promise_type {
    RunningRoutine* running = nullptr;
    std::coroutine_handle<> waiting = std::noop_coroutine();
    std::exception_ptr failure;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() const { return {}; }
    struct Return {
        bool await_ready() const noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) const noexcept { return ended.promise().waiting; }
        void await_resume() const noexcept {}
    };
    Return final_suspend() const noexcept { return {}; }
    void return_void() const {}
    void unhandled_exception() { failure = std::current_exception(); }
};

// What a routine can wait for. One object can be waited for again and again.
class Wait {
public:
    Wait(float seconds, bool unscaled, bool endOfFrame)
        : _seconds(seconds), _unscaled(unscaled), _endOfFrame(endOfFrame) {}

    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle waiting) const;
    void await_resume() const {}

private:
    friend class RunningRoutine;
    float _seconds;
    bool _unscaled, _endOfFrame;
};

inline Wait nextFrame() {
    return {0, false, false};
}
inline Wait endOfFrame() {  // after drawing
    return {0, false, true};
}
inline Wait seconds(float seconds, bool unscaled = false) {
    return {seconds, unscaled, false};
}

// The owner is a component, an object or a manager. That of a hidden object starts nothing.
void startRoutine(Referable& owner, Routine routine);

}  // namespace engine

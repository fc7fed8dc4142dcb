#include "engine/time/Routine.h"

#include "engine/App.h"
#include "engine/base/Log.h"
#include "engine/object/Object.h"
#include "engine/time/Clock.h"
#include "engine/time/Turns.h"

#include <algorithm>
#include <memory>
#include <vector>

namespace engine {

// One that was started, with all the routines that it waits for.
class RunningRoutine {
public:
    RunningRoutine(Referable& owner, Routine routine)
        : _owner(&owner), _object(objectOf(&owner)), _routine(std::move(routine)) {
        if (_object) _timesHidden = _object->timesHidden();
        _routine._handle.promise().running = this;
        _next = _routine._handle;
    }

    bool ended() const { return !_next || !_owner || (_object && _object->timesHidden() != _timesHidden); }

    void wait(const Wait& wait, Routine::Handle waiting) {
        _wait = &wait;
        _left = wait._seconds;
        _askedIn = the<Turns>().now;
        _next = waiting;
    }

    void resumeWhenDue(bool endOfFrame) {
        const Clock& clock = the<Clock>();
        if (_wait->_endOfFrame != endOfFrame) return;
        if (!endOfFrame && _askedIn == the<Turns>().now) return;
        _left -= _wait->_unscaled ? clock.unscaledFrame() : clock.frame();
        if (_left <= Clock::moment) resume();
    }

    void resume() {
        std::exchange(_next, {}).resume();
        if (!_routine._handle.done()) return;
        try {
            _routine.await_resume();
        } catch (...) {
            logFailure("a routine");
        }
    }

private:
    Ref<Referable> _owner;
    Ref<Object> _object;
    uint32_t _timesHidden = 0;
    Routine _routine;
    Routine::Handle _next;  // goes on when the wait is over; nothing while it runs and when it has ended
    const Wait* _wait = nullptr;
    double _left = 0;
    long _askedIn = 0;
};

namespace {

class Routines {
public:
    Routines() {
        App::current().at(Stage::routines, [this] { run(false); });
        App::current().at(Stage::end, [this] { run(true); });
    }
    void start(Referable& owner, Routine routine) {
        const auto started = std::make_shared<RunningRoutine>(owner, std::move(routine));
        _all.push_back(started);
        started->resume();
    }

private:
    void run(bool endOfFrame) {
        const auto before = _all;  // they may start others
        for (const auto& r : before)
            if (!r->ended()) r->resumeWhenDue(endOfFrame);
        std::erase_if(_all, [](const auto& r) { return r->ended(); });
    }
    std::vector<std::shared_ptr<RunningRoutine>> _all;
};

}  // namespace

Routine::Handle Routine::await_suspend(Handle waiting) {
    promise_type& own = _handle.promise();
    own.running = waiting.promise().running;
    own.waiting = waiting;
    return _handle;
}

void Routine::await_resume() const {
    if (_handle.promise().failure) std::rethrow_exception(_handle.promise().failure);
}

void Wait::await_suspend(Routine::Handle waiting) const {
    waiting.promise().running->wait(*this, waiting);
}

void startRoutine(Referable& owner, Routine routine) {
    const Object* object = objectOf(&owner);
    if (object && !object->isShown())
        return logError("\"{}\" is hidden and can't start a routine", object->name());
    the<Routines>().start(owner, std::move(routine));
}

}  // namespace engine

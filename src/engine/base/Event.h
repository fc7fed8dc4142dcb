#pragma once
#include "engine/base/MethodId.h"
#include "engine/base/Ref.h"

#include <algorithm>
#include <functional>
#include <vector>

namespace engine {

void logFailure(const char* where);  // names the exception that is being handled; see Log.h

// Something that others want to hear of. Listeners run at once, in the order they were added; one that was
// added twice runs twice. They may add and remove listeners while they run: who is called was settled before
// the first. A listener is known by its object and method, so `remove` takes the same two that `add` took.
// Listeners whose object is gone are dropped silently.
template <class... Values> class Event {
public:
    template <class T, class Base, class... Taken> void add(T* target, void (Base::*method)(Taken...)) {
        Listener l{idOf(method), target, Life_(target), {}};
        Base* object = target;
        l.call = [object, method](const Values&... values) {
            if constexpr (sizeof...(Taken) == 0) (object->*method)();
            else (object->*method)(values...);
        };
        keep(std::move(l));
    }
    // A closure lives as long as `owner`, and goes with `removeAll(owner)`.
    void add(Referable* owner, std::function<void(Values...)> call) {
        keep({{}, owner, Life_(owner), std::move(call)});
    }
    template <class T, class Base, class... Taken> void remove(T* target, void (Base::*method)(Taken...)) {
        const MethodId id = idOf(method);
        const auto at = std::find_if(_listeners.begin(), _listeners.end(),
                                     [&](const Listener& l) { return l.target == target && l.id == id; });
        if (at != _listeners.end()) _listeners.erase(at);
    }
    void removeAll(const void* target) {
        std::erase_if(_listeners, [&](const Listener& l) { return l.target == target; });
    }
    void clear() { _listeners.clear(); }
    bool hasListeners() const {
        return std::any_of(_listeners.begin(), _listeners.end(),
                           [](const Listener& l) { return l.life.there(); });
    }

    void raise(const Values&... values) {
        if (_listeners.empty()) return;
        dropGone();
        const std::vector<Listener> now = _listeners;
        for (const Listener& l : now) {
            if (!l.life.there()) continue;
            try {
                l.call(values...);
            } catch (...) {
                logFailure("a listener");
            }
        }
    }
    void operator()(const Values&... values) { raise(values...); }

private:
    // Whether the listening object is still there; one that is no Referable is taken to outlive the event.
    class Life_ {
    public:
        explicit Life_(const void*) {}
        explicit Life_(const Referable* r) : _counted(r != nullptr), _ref(const_cast<Referable*>(r)) {}
        bool there() const { return !_counted || _ref.get(); }

    private:
        bool _counted = false;
        Ref<Referable> _ref;
    };
    struct Listener {
        MethodId id;
        const void* target;
        Life_ life;
        std::function<void(Values...)> call;
    };

    void dropGone() {
        std::erase_if(_listeners, [](const Listener& l) { return !l.life.there(); });
    }
    // An event that is never raised would else collect the listeners of every scene there has been.
    void keep(Listener listener) {
        if (_listeners.size() == _listeners.capacity()) dropGone();
        _listeners.push_back(std::move(listener));
    }

    std::vector<Listener> _listeners;
};

}  // namespace engine

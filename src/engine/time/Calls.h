#pragma once
#include "engine/App.h"
#include "engine/object/Component.h"

#include <functional>
#include <vector>

namespace engine {

// Calls that wait for their time. They run when delayed calls have their turn (`Turns`), never in the one in
// which they were asked for; a delay of 0 means the next turn. Hiding the owner does not stop them, its end
// does. The same call may wait several times, and each one comes. A repeated one that is due several times in
// a long frame comes as often. Game time unless `unscaled`.
class Calls {
public:
    Calls();

    void after(float seconds, Referable* owner, std::function<void()> call, bool unscaled = false);
    void every(float first, float interval, Referable* owner, std::function<void()> call,
               bool unscaled = false);
    // Interval below 0: once.
    void operation(Component& owner, std::string_view name, float first, float interval, bool unscaled);
    void cancel(const Referable& owner);
    void cancel(const Referable& owner, std::string_view operation);

private:
    struct Call {
        Ref<Referable> owner;
        std::string operation;  // empty for closures
        std::function<void()> run;
        double left;     // seconds
        float interval;  // below 0: once
        bool unscaled;
        long askedIn;  // the turn
        bool cancelled = false;
    };
    void run();
    std::shared_ptr<Call> mostOverdue() const;
    std::vector<std::shared_ptr<Call>> _waiting;
};

// Shorthand for a closure that belongs to a component or a manager.
inline void after(float seconds, Referable* owner, std::function<void()> call) {
    the<Calls>().after(seconds, owner, std::move(call));
}

}  // namespace engine

#pragma once
#include "engine/base/Ref.h"

#include <functional>
#include <vector>

namespace engine {

// A match on several devices has one clock for all of them. Whoever runs it is asked here for a break and for
// its end, and tells each device's `Standstill` what came of it.
class SharedClock {
public:
    virtual ~SharedClock() = default;
    virtual void askFor(bool standstill) = 0;
};

// Makes the game's clock stand still for as long as anybody has a reason: a paused match, an open dialog. A
// reason is named by an object or component that lives as long as it does. The clock goes on when the last
// one is withdrawn or gone, in whatever order and way that happens, so nothing that opens over a match can
// leave it stopped.
//
//     the<Standstill>().begin(dialog->object());
class Standstill {
public:
    Standstill();
    // A second time changes nothing. Where the clock is shared somebody else can let it go on; `close` then
    // ends what was the reason here.
    void begin(Referable& reason, std::function<void()> close = {});
    // The same for what may open during somebody else's break, and then leaves it to him.
    void join(Referable& reason, std::function<void()> close = {});
    void end(const Referable& reason);

    // ---- where the clock is shared: until it is gone, or nothing is given
    void share(SharedClock* clock);
    void stand(bool isAskedHere);
    void goOn();
    bool hasReason() const { return !_reasons.empty(); }

private:
    struct Reason {
        Ref<Referable> of;
        std::function<void()> close;
        bool asks = true;  // the shared clock
    };
    void add(Reason reason);
    void follow();
    void set(bool stands);

    std::vector<Reason> _reasons;
    Ref<SharedClock> _shared;
    bool _isAsked = false;  // the shared clock, for a break
    bool _stands = false;   // because of them
};

}  // namespace engine

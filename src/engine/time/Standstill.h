#pragma once
#include "engine/base/Ref.h"

#include <vector>

namespace engine {

// Makes the game's clock stand still for as long as anybody has a reason: a paused match, an open dialog. A reason is named by an
// object or component that lives as long as it does. The clock goes on when the last one is withdrawn or gone, in whatever order and
// way that happens, so nothing that opens over a match can leave it stopped.
//
//     the<Standstill>().begin(dialog->object());
class Standstill {
public:
    Standstill();
    void begin(Referable& reason);  // a second time changes nothing
    void end(const Referable& reason);

private:
    void follow();

    std::vector<Ref<Referable>> _reasons;
    bool _stands = false;  // because of them
};

}  // namespace engine

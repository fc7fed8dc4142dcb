#include "weapons/parts/AreaHit.h"

#include "engine/physics/Collider.h"

#include <limits>

namespace Game {

namespace {
const Registered<AreaHit> registered("AreaHit");
}

void AreaHit::describe(Fields& f) {
    TriggerHit::describe(f);
    f("_interval", _interval)("_sharedRest", _sharedRest);
}

void AreaHit::triggerStay(Collider& other) {
    touch(other.object());
}

bool AreaHit::takesTurn(const PlayerRoot& fighter) {
    const PlayerRoot* spared = _sharedRest ? Spared::everybody : &fighter;
    if (_struck.has(spared)) return false;
    _struck.add(spared, _interval > 0 ? _interval : std::numeric_limits<float>::infinity());
    return true;
}

}  // namespace Game

#include "weapons/parts/EntryHit.h"

namespace Game {

namespace {
const Registered<EntryHit> registered("EntryHit");
}

void EntryHit::describe(Fields& f) {
    TriggerHit::describe(f);
    f("_interval", _interval);
}

bool EntryHit::beginsRest() {
    if (_struck.has(Spared::everybody)) return false;
    _struck.add(Spared::everybody, _interval);
    return true;
}

}  // namespace Game

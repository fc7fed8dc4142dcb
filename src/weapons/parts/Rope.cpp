#include "weapons/parts/Rope.h"

#include "engine/draw/Line.h"

namespace Game {

namespace {
const Registered<Rope> registered("Rope");
}

void Rope::lateFrame() {
    if (!_from || !_to) return;
    for (Line* line : object().all<Line>()) {
        line->start = _from->position();
        line->end = _to->position();
    }
}

}  // namespace Game

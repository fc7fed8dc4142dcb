#include "engine/draw/Hiding.h"

#include "engine/draw/Particles.h"

#include <algorithm>

namespace engine {

namespace {
const Registered<HideAfter> hideAfter("HideAfter");
const Registered<HideWhenDone> hideWhenDone("HideWhenDone");
}  // namespace

void HideAfter::describe(Fields& f) {
    f("seconds", seconds)("unscaled", unscaled);
    f.operation("Hide", &HideAfter::hide);
}

void HideAfter::enabled() {
    callLater("Hide", seconds, unscaled);
}

void HideAfter::disabled() {
    cancelCalls("Hide");
}

void HideAfter::hide() {
    object().hide();
}

void HideWhenDone::enabled() {
    _played = false;
}

void HideWhenDone::lateFrame() {
    const std::vector<Particles*> all = object().allBelow<Particles>();
    const bool over = std::all_of(all.begin(), all.end(), [](const Particles* p) { return p->isStopped(); });
    if (over && _played) object().hide();
    _played = _played || !over;
}

}  // namespace engine

#include "match/arena/chutebloc.h"

#include "match/arena/ChuteblocGroup.h"

namespace {
const Registered<chutebloc> registered("chutebloc");
constexpr float whole = 4, gone = 0.05f, flatness = 0.91f;
}  // namespace

void chutebloc::collisionEnter(const Collision&) {
    if (time != 0) return;
    if (ChuteblocGroup* group = object().getAbove<ChuteblocGroup>()) group->onTouched(*this);
    else Crumble();
}

void chutebloc::Crumble() {
    time = whole;
}

void chutebloc::step() {
    if (time <= 0) return;
    scaleTo(time);
    time -= Clock::step;
    if (time < gone) object().hide();
}

void chutebloc::ResetMap() {
    scaleTo(whole);
    object().show();
    time = 0;
}

void chutebloc::scaleTo(float size) {
    object().setLocalScale({size, size / flatness, size});
}

#include "match/fighter/Shoulder.h"

#include <algorithm>

namespace {
const Registered<Shoulder> registered("Shoulder");
constexpr float slide = 0.03f;  // units a step; a jump would tear the hinge open
}  // namespace

void Shoulder::created() {
    _hinge = object().get<HingeJoint>();
    _place = _hinge->connectedAnchor();
}

void Shoulder::step() {
    if (object().get<Body>()->constraints() == Freeze::all) return;  // a frozen arm can't follow
    const float now = _hinge->connectedAnchor().x, wanted = _head->looksLeft() ? -_place.x : _place.x;
    if (now != wanted) _hinge->setConnectedAnchor({now + std::clamp(wanted - now, -slide, slide), _place.y});
}

#include "match/arena/MapBallon.h"

namespace {
const Registered<MapBallon> registered("MapBallon");
}

void MapBallon::describe(Fields& f) {
    MapSubEntity::describe(f);
    f("_jointBallonLeft", _jointBallonLeft.hinge)("_jointBallonRight", _jointBallonRight.hinge);
    f("_jointBasketLeft", _jointBasketLeft.hinge)("_jointBasketRight", _jointBasketRight.hinge);
}

void MapBallon::created() {
    MapSubEntity::created();
    for (Knot* knot : {&_jointBallonLeft, &_jointBallonRight, &_jointBasketLeft, &_jointBasketRight})
        knot->plan = HingePlan::of(*knot->hinge);
}

void MapBallon::ResetMap() {
    MapSubEntity::ResetMap();
    for (Knot* knot : {&_jointBallonLeft, &_jointBallonRight, &_jointBasketLeft, &_jointBasketRight})
        knot->plan.mend(knot->hinge);
}

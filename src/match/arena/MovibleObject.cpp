#include "match/arena/MovibleObject.h"

namespace {
const Registered<MovibleObject> registered("MovibleObject");
}

void MovibleObject::describe(Fields& f) {
    f("state", state)("_useCache", _useCache);
    f("Moove1", Moove1)("time1Max", time1Max)("time1Actual", time1Actual);
    f("Moove2", Moove2)("time2Max", time2Max)("time2Actual", time2Actual);
    f("timePauseMin", timePauseMin)("timePauseMax", timePauseMax)("timePauseActual", timePauseActual);
}

void MovibleObject::created() {
    ReCachePos();
    cacheState = state;
    cacheTime1Actual = time1Actual;
    cachetime2Actual = time2Actual;
    cachetimePauseActual = timePauseActual;
}

void MovibleObject::ReCachePos() {
    _initPosition = object().localPosition();
}

void MovibleObject::ResetMap() {
    state = _useCache ? cacheState : restAfterLeg2;
    time1Actual = _useCache ? cacheTime1Actual : time1Max;
    time2Actual = _useCache ? cachetime2Actual : time2Max;
    timePauseActual = _useCache ? cachetimePauseActual : timePauseMax;
    if (decides()) object().setLocalPosition(_initPosition);
}

void MovibleObject::step() {
    if (!decides()) return;
    switch (state) {
        case leg1:
            object().moveOwn(Vec3(Moove1 * Clock::step));
            if (--time1Actual <= 0) begin(timePauseMin > 0 ? restAfterLeg1 : leg2);
            break;
        case leg2:
            object().moveOwn(Vec3(Moove2 * Clock::step));
            if (--time2Actual <= 0) begin(timePauseMax > 0 ? restAfterLeg2 : leg1);
            break;
        case restAfterLeg2:
            if (--timePauseActual <= 0) begin(leg1);
            break;
        case restAfterLeg1:
            if (--timePauseActual <= 0) begin(leg2);
            break;
        default: break;
    }
}

void MovibleObject::begin(State next) {
    state = next;
    switch (next) {
        case leg1: time1Actual = time1Max; break;
        case leg2: time2Actual = time2Max; break;
        case restAfterLeg1: timePauseActual = timePauseMin; break;
        case restAfterLeg2: timePauseActual = timePauseMax; break;
    }
}

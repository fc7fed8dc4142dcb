#pragma once
#include "match/arena/MapSubComponent.h"

// Goes one way, rests, goes another way and rests, without end: a slice of toast in its toaster. What stands
// on it or in its way is carried and pushed by its colliders. Times are in steps.
class MovibleObject : public MapSubComponent, public MovesItself {
public:
    void describe(Fields& f) override;
    void created() override;
    void firstRun() override { ResetMap(); }
    void enabled() override { ResetMap(); }
    void step() override;
    void ResetMap() override;
    void ReCachePos();  // from now on it is put back to where it is now

    enum State { leg1 = 1, leg2 = 2, restAfterLeg2 = 3, restAfterLeg1 = 4 };  // stands still in any other
    int state = restAfterLeg2;
    Vec2 Moove1, Moove2;  // units a second along its own axes
    int time1Max = 0, time1Actual = 0, time2Max = 0, time2Actual = 0;
    int timePauseMin = 0, timePauseMax = 0, timePauseActual = 0;  // rests after leg 1 and after leg 2

private:
    void begin(State next);

    Vec3 _initPosition;
    // Rounds begin as the template says, in place of the rest after leg 2; so things of one kind take turns.
    bool _useCache = false;
    int cacheState = 0, cacheTime1Actual = 0, cachetime2Actual = 0, cachetimePauseActual = 0;
};

#pragma once
#include "match/arena/MapSubEntity.h"

#include "match/arena/HingePlan.h"

// A basket under two balloons, on four hinges that hard hits tear. Its parts are put back like loose things;
// then the torn hinges are tied anew, as the template has them.
class MapBallon : public MapSubEntity {
public:
    void describe(Fields& f) override;
    void created() override;
    void ResetMap() override;

private:
    struct Knot {
        Ref<HingeJoint> hinge;  // nothing once it is torn
        HingePlan plan;
    };
    Knot _jointBallonLeft, _jointBallonRight;  // on this object: they hold the balloons
    Knot _jointBasketLeft, _jointBasketRight;  // on the balloons: they hold the basket
};

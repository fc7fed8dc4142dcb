#pragma once
#include "engine/prelude.h"

#include "engine/physics/Body.h"
#include "match/controls/IPlayerDirection.h"

// A foot. Touching the ground it tells the driver that he stands, and pushes the body that he hangs from
// upwards, until it leaves the ground or 100 steps have passed. A jump pad gives the same throw to everybody,
// however soon his foot is off it. Small hops at rest keep the touches fresh, so that he can always jump.
class Pied : public Component {
public:
    void describe(Fields& f) override;
    void created() override;
    void step() override;
    void collisionEnter(const Collision& c) override;
    void collisionExit(const Collision& c) override;

    Ref<Body> rg;             // what is pushed while he stands
    Vec2 jump;                // by how much, units a second; y is set by what he stands on
    float puissanceJump = 0;  // adds to the push of a floor
    Ref<Object> playerDirectionParent;
    Ref<IPlayerDirection> DirectionJoueur;
    bool haut = false;     // the push is on
    int TimeControll = 0;  // steps since the last touch

private:
    int _throws = 0;  // steps for which a jump pad still pushes
};

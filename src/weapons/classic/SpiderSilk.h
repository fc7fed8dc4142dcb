#pragma once
#include "engine/prelude.h"

#include "engine/physics/Collider.h"

class PlayerRoot;
class SpiderHand;

// The sticky end of the long strip of tape. It holds in the map. Whose body or weapon it meets is wrapped up:
// for a moment he can't turn any part of himself. That, a raised shield or a loose thing sends it back.
class SpiderSilk : public Component {
public:
    void describe(Fields& f) override;
    void collisionEnter(const Collision& c) override;
    void ElectricChange();  // frees whom it has wrapped up last, before his time

private:
    void Bondage(PlayerRoot& fighter);

    Ref<SpiderHand> spiderHand;
    float cowTime = 1;  // seconds for which somebody is wrapped up
    Ref<PlayerRoot> ParentStick;
    double _boundUntil = 0;  // in game time
};

#pragma once
#include "engine/prelude.h"

#include "engine/base/Event.h"
#include "engine/physics/Collider.h"
#include "match/weapons/WeaponHit.h"

namespace Game {

// Tells of each fighter whose head, torso or limb gets into its trigger, on every device.
class EnemySensor : public Component {
public:
    void triggerEnter(Collider& other) override {
        if (PlayerRoot* fighter = struckFighter(other.object())) met(*fighter);
    }

    Event<PlayerRoot&> met;
};

}  // namespace Game

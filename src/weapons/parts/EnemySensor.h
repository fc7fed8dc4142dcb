#pragma once
#include "engine/prelude.h"

#include "engine/base/Event.h"
#include "engine/physics/Collider.h"
#include "match/weapons/WeaponHit.h"

namespace Game {

// Tells of each fighter whose head, torso or limb gets into its trigger, on every device and whatever his shield does.
class EnemySensor : public Component {
public:
    void triggerEnter(Collider& other) override {
        PlayerRoot* fighter = fighterOf(other.object());
        if (fighter && isBodyPart(other.object())) met(*fighter);
    }

    Event<PlayerRoot&> met;
};

}  // namespace Game

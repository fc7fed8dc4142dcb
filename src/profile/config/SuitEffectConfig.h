#pragma once
#include "engine/prelude.h"

#include <vector>

// The effects that some suits show on the body, such as a glow or a swarm of bees.
struct SuitEffectConfig {
    struct SuitEffect {
        int id = 0;                           // the skin's
        std::vector<std::string> effectName;  // below "Prefabs/Effect/"; these three lists run side by side
        std::vector<int> bindType;            // the body's sprite slot that carries it
        std::vector<Vec3> bindPos;

        void describe(Fields& f) {
            f("id", id)("effectName", effectName)("bindType", bindType)("bindPos", bindPos);
        }
    };
    std::vector<SuitEffect> _suitEffects;

    const SuitEffect* GetSuitEffect(int id) const;  // nothing for a suit without effects
};

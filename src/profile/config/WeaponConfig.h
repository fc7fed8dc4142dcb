#pragma once
#include "engine/prelude.h"
#include "profile/config/UnlockItemSource.h"

// All weapons, each at the place of its id. 0 stands for a random one.
struct WeaponConfig {
    struct Weapon {
        int id = 0;
        int index = 0;  // place in lists that players see
        UnlockItemSource source = UnlockItemSource::DEFAULT;
        bool isWifi = false;     // fit for duels over the network
        bool isDisable = false;  // neither drawn nor offered nor listed

        void describe(Fields& f) {
            f("id", id)("index", index)("source", source)("isWifi", isWifi)("isDisable", isDisable);
        }
    };
    std::vector<Weapon> weapons;

    void describe(Fields& f) { f("weapons", weapons); }
};

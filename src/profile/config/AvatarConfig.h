#pragma once
#include "engine/prelude.h"
#include "profile/config/UnlockItemSource.h"

// All skins, each at the place of its id. 0 is the plain one, and stands for a random one too.
struct AvatarConfig {
    struct Avatar {
        int id = 0;
        int index = 0;  // place in lists that players see
        UnlockItemSource source = UnlockItemSource::DEFAULT;
        bool isDisable = false;  // neither drawn nor offered nor listed

        void describe(Fields& f) { f("id", id)("index", index)("source", source)("isDisable", isDisable); }
    };
    std::vector<Avatar> avatars;

    void describe(Fields& f) { f("avatars", avatars); }
};

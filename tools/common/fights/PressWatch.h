#pragma once
#include "engine/prelude.h"

#include "common/fights/Handling.h"

namespace Game {
class NewWeaponBase;
}

// Something must come of a press on the skill button while that is lit. Looks on from picture to picture, as who presses it does.
class PressWatch {
public:
    explicit PressWatch(const Game::NewWeaponBase& weapon);
    void pressed();                   // the click comes with the next picture
    void picture(Handling& counted);  // after each

private:
    struct Seen {
        bool isLit = false, used = false, cools = false;
        bool operator==(const Seen&) const = default;
    };
    Seen look() const;

    Ref<const Game::NewWeaponBase> _weapon;
    Seen _before;
    int _waits = 0;    // pictures in which something may still come of it
    int _ignores = 0;  // presses for the same reason count once
};

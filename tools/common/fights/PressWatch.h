#pragma once
#include "engine/prelude.h"

#include "common/fights/Handling.h"

class PlayerRoot;
namespace Game {
class NewWeaponBase;
}

// Something must come of a press on the skill button while that is lit. Looks on from picture to picture, as
// who presses it does. In the middle of a dash he sees that it is at work, and that is enough.
class PressWatch {
public:
    PressWatch(const PlayerRoot& fighter, const Game::NewWeaponBase& weapon);
    void pressed();                   // the click comes with the next picture
    void picture(Handling& counted);  // after each

private:
    struct Seen {
        bool isLit = false, used = false, cools = false, dashes = false;
        bool operator==(const Seen&) const = default;
    };
    Seen look() const;

    Ref<const PlayerRoot> _fighter;
    Ref<const Game::NewWeaponBase> _weapon;
    Seen _before;
    int _waits = 0;    // pictures in which something may still come of it
    int _ignores = 0;  // presses for the same reason count once
};

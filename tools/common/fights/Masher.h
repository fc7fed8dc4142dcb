#pragma once
#include "engine/prelude.h"

class PlayerRoot;

namespace Game {
class NewWeaponBase;
}

// Gives a fighter the buttons of the screen, and hammers the skill button as impatient people do. It counts how often that was lit,
// and how often nothing came of it.
class Masher {
public:
    explicit Masher(PlayerRoot& fighter);
    static void giveButtons(PlayerRoot& fighter, bool has);

    void step();

    struct Presses {
        int lit = 0, inVain = 0;
    };
    const Presses& presses() const { return _presses; }

private:
    Ref<Game::NewWeaponBase> _weapon;
    int _stepsToPress = 0;
    Presses _presses;
};

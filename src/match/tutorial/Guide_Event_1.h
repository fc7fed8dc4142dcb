#pragma once
#include "engine/prelude.h"

#include "engine/object/BoundEvent.h"

// What a player does in the tutorial, as events that its scene binds to the steps. Sticks, fighters and
// health bars raise them and know nothing of the steps.
class Guide_Event_1 : public Component {
public:
    void describe(Fields& f) override;

    void Attack() { attack.raise(); }  // the weapon's skill was used

    BoundEvent<> checkPiont;     // free for scenes
    BoundEvent<> joystickTouch;  // walked long enough
    BoundEvent<> dead;           // the opponent is beaten
    BoundEvent<> beAttack;       // free for scenes
    BoundEvent<> jump;
    BoundEvent<> attack;
};

#pragma once
#include "match/fighter/PlayerDirection.h"

class Guide_Event_1;
namespace Game {
class NewWeaponBase;
}

// Drives the fighters of the tutorial. It tells when the player jumps, and takes nearly all the force from
// the opponent's weapon: nobody loses while learning.
class GuidePlayerDirection : public PlayerDirection {
public:
    void describe(Fields& f) override;
    void frame() override;

    void TakeJump() override;
    void TakeJump(Vec2 dir) override;

private:
    void tellJump();

    Ref<Guide_Event_1> _guide_Event_1;
    Ref<Game::NewWeaponBase> _weapon;  // the opponent's
    float _aiDamage = 0.0005f;         // parts of a full health bar
};

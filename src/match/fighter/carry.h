#pragma once
#include "engine/base/Vec.h"

class PlayerRoot;

// For whatever takes a fighter along as a whole.
namespace Game {

// His legs hold up his head, and would leave it behind. It goes along, by this way in the coming step.
void carryHead(const PlayerRoot& fighter, engine::Vec2 way);

// Puts him somewhere else at once, with all that hangs on him. The place is that of his hips.
void carryTo(const PlayerRoot& fighter, engine::Vec2 place);

// Who is carried about can't steer: in every step, his arm is as numb as after a blow.
void numbArm(const PlayerRoot& fighter);

// Without his balance he doesn't turn himself upright.
void setBalanced(const PlayerRoot& fighter, bool balanced);

}  // namespace Game

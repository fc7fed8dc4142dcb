#pragma once

class PlayerRoot;

namespace Game {

// Holds a fighter where he is, on the ground or in the air, by head, chest and thighs. Scenery that moves
// into him still carries him along. It is apart from freezing and paralysis, and ends with the round.
void brace(const PlayerRoot& fighter, bool braced);
bool isBraced(const PlayerRoot& fighter);

}  // namespace Game

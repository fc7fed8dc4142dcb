#pragma once

namespace Duel {

enum class DuelType {
    One = 1,   // against the computer, for fun
    Two = 2,   // two players on one device, for fun
    Rank = 4,  // ranked, against the computer
    Lead = 8,  // no page offers it
    Level = 16,
    TeamBattle = 32,
    NetworkTwo = 64  // two devices on the local network
};

}  // namespace Duel

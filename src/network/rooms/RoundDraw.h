#pragma once

struct NetworkPlayerData;
namespace Duel {
struct NetworkDuelData;
}

// Draws what the players of a room have left to chance, for the next round: a weapon, a suit, the map. The
// host does it for both. His own come from his pools, those of player 2 from the lists that the other device
// has sent, or from the host's where it sent nothing.
void drawRound(Duel::NetworkDuelData& round, const NetworkPlayerData& host, const NetworkPlayerData& joined);

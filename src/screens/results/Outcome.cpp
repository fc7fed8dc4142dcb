#include "screens/results/Outcome.h"

#include "match/state/GameManager.h"
#include "match/state/INetworkDuel.h"
#include "match/state/TeamBattleManager.h"
#include "screens/team/teamName.h"

using Duel::DuelType;

namespace {

Outcome forOnePlayer(size_t own, size_t winner, size_t colored) {
    const bool isWin = own == winner;
    return {isWin, isWin ? "Label/Won" : "Label/Lost", {}, own, colored};
}

Outcome ofTeams() {
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    if (teams.surviveTeamPlayer.empty()) return {.text = "Label/NobodyWon", .winner = {}};
    const auto first = static_cast<size_t>(teams.surviveTeamPlayer.front());
    return {true, "Label/TeamWon", teamName(teams.victoryTeamID), first, first};
}

}  // namespace

Outcome Outcome::of(bool isPlayer1Win) {
    const size_t winner = isPlayer1Win ? 0 : 1;
    switch (GameManager::Instance()->duelType) {
        case DuelType::TeamBattle: return ofTeams();
        case DuelType::Two:
            return {true, "Label/PlayerWon", isPlayer1Win ? "UI/Player1" : "UI/Player2", winner, winner};
        case DuelType::NetworkTwo: {
            const size_t own = the<NetworkDuels>().isGuest() ? 1 : 0;
            return forOnePlayer(own, winner, own);
        }
        case DuelType::One: return forOnePlayer(0, winner, 0);
        default: return forOnePlayer(0, winner, winner);
    }
}

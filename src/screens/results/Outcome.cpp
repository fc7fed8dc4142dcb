#include "screens/results/Outcome.h"

#include "match/state/GameManager.h"
#include "match/state/INetworkDuel.h"
#include "match/state/TeamBattleManager.h"

using Duel::DuelType;

namespace {

constexpr const char* teamNames[] = {"Label/Yellow", "Label/Cyan", "Label/Red", "Label/Green"};

Outcome forOnePlayer(bool isWin, size_t winner) {
    return {.isWin = isWin, .text = isWin ? "Label/Won" : "Label/Lost", .winner = {}, .fighter = winner};
}

Outcome ofTeams() {
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    if (teams.surviveTeamPlayer.empty())
        return {.text = "Label/NobodyWon", .winner = {}, .isCheering = false};
    const auto team = static_cast<size_t>(teams.victoryTeamID);
    return {.isWin = true,
            .text = "Label/TeamWon",
            .winner = teamNames[team < std::size(teamNames) ? team : 0],
            .fighter = static_cast<size_t>(teams.surviveTeamPlayer.front())};
}

}  // namespace

Outcome Outcome::of(bool isPlayer1Win) {
    const size_t winner = isPlayer1Win ? 0 : 1;
    switch (GameManager::Instance()->duelType) {
        case DuelType::TeamBattle: return ofTeams();
        case DuelType::Two:
            return {.isWin = true,
                    .text = "Label/PlayerWon",
                    .winner = isPlayer1Win ? "UI/Player1" : "UI/Player2",
                    .fighter = winner};
        case DuelType::NetworkTwo: return forOnePlayer(isPlayer1Win != the<NetworkDuels>().isGuest(), winner);
        case DuelType::One: {
            Outcome outcome = forOnePlayer(isPlayer1Win, 0);
            outcome.isCheering = isPlayer1Win;
            return outcome;
        }
        default: return forOnePlayer(isPlayer1Win, winner);
    }
}

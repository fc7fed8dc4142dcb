#pragma once
#include <vector>

// Who ends the rounds of a match scene, as health bars and ring-out zones speak to him.
class IRoundEnd {
public:
    virtual ~IRoundEnd() = default;
    // One of two fighters is out. Only where the match is decided.
    virtual void OnDuelDecided(bool isPlayer1Win) = 0;
    // A fighter of a team battle is out; the round ends once one team is left.
    virtual void OnTeamFighterOut(int playerIndex) = 0;
    virtual std::vector<int> GetSurvivePlayers() const = 0;  // who still stands in a team battle
};

#pragma once
#include "engine/prelude.h"

#include "match/flow/GameBegin.h"

#include <vector>

class GamingPlayerManager;

// Through this the result panel lets a match go on.
class BaseGameEndCtrl : public Component {
public:
    virtual void RestGame() {}
};

// Ends the rounds of a match scene: freezes the fighters, plays the loser's death, keeps the score, and counts the steps down to
// the next round once the player goes on.
class GameEndCtrl : public BaseGameEndCtrl {
public:
    void describe(Fields& f) override { f("_gameBegin", _gameBegin); }
    void step() override;

    void OnInit(GamingPlayerManager* fighters);
    void RestGame() override { _isResult = true; }
    void endRound(bool isPlayer1Win);
    void SetEndgameEnable(bool isEnable);  // the ring-out zones of the present map

    // Team battle: the round goes on until the survivors are all of one team.
    void InitSurvivePlayer();
    void OnTeamBattlePlayerDie(int playerIndex);
    bool SurvivePlayersOnlyOneTeam() const;
    void EndTeamBattleRound();

    int timeToReset = 1;              // steps; the next round starts when it reaches _timeToReset1
    std::vector<int> survivePlayers;  // fighters still standing in a team battle

private:
    void freezeHeads();
    void countDownFrom(int steps, int nextRoundAt);

    Ref<GameBegin> _gameBegin;
    Ref<GamingPlayerManager> _gamingPlayerMananger;
    bool _isResult = false;  // the count-down runs
    int _timeToReset1 = 0;
};

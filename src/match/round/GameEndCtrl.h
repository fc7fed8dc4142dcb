#pragma once
#include "engine/prelude.h"

#include "match/round/GameBegin.h"
#include "match/state/Announcing.h"
#include "match/state/IRoundEnd.h"

#include <vector>

class GamingPlayerManager;
class cameraDualJoystick;

// Through this the result panel lets a match go on.
class BaseGameEndCtrl : public Announcing {
public:
    virtual void RestGame() {}
};

// Ends the rounds of a match scene: freezes the fighters, plays the loser's death, keeps the score, and
// counts the steps down to the next round once the player goes on. A campaign round counts by itself, and
// ends in a page about the level.
class GameEndCtrl : public BaseGameEndCtrl, public IRoundEnd {
public:
    static GameEndCtrl* of(const GamingPlayerManager& fighters);  // the tutorial has none

    void describe(Fields& f) override;
    void firstRun() override { InitSurvivePlayer(); }
    void step() override;

    void OnInit(GamingPlayerManager* fighters);
    void RestGame() override;
    void OnDuelDecided(bool isPlayer1Win) override;
    void endRound(bool isPlayer1Win);      // where the match is decided
    void SetEndgameEnable(bool isEnable);  // the ring-out zones of the present map
    void OnNextRound();                    // it is being set up, whoever asked for it
    // Ranked play: the series is over, and nothing follows until a new one is started.
    bool isSeriesOver() const { return _isSeriesOver; }
    void startNextSeries();

    // Team battle: the round goes on until the survivors are all of one team.
    void InitSurvivePlayer();
    void OnTeamFighterOut(int playerIndex) override;
    std::vector<int> GetSurvivePlayers() const override { return survivePlayers; }
    void OnTeamBattlePlayerDie(int playerIndex);
    bool SurvivePlayersOnlyOneTeam() const;
    void EndTeamBattleRound();

    std::vector<int> survivePlayers;  // fighters still standing in a team battle

private:
    void NetwrokEndRound(bool isPlayer1Win);  // on every device
    void knockOut(size_t playerIndex);
    void showEndMessage(bool isPlayer1Win);
    void countRound(bool isPlayer1Win);
    static void settle();
    void nextRound();
    void showLevelEndMessage();
    void tryLevelAgain();
    void hideControlsOf(int playerIndex);

    Ref<GameBegin> _gameBegin;
    Ref<GamingPlayerManager> _gamingPlayerMananger;
    Ref<Object> endMessage;
    Ref<::cameraDualJoystick> cameraDualJoystick;
    Ref<ITopToolbar> topToolbarCtrl;
    int timeToReset = 0;  // steps until the next round, or until the page about a level; 0 while none is due
    bool _isResult = false;  // the count-down runs
    bool _isSeriesOver = false;
};

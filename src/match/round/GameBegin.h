#pragma once
#include "engine/prelude.h"

#include "match/arena/MapReset.h"
#include "match/state/Announcing.h"
#include "match/state/IGameBegin.h"
#include "match/state/MatchPages.h"

#include <functional>

class BattleVS;
class GamingPlayerManager;
class cameraDualJoystick;

// Sets up the rounds of a match scene, the first one when the scene starts and every later one when
// `GameEndCtrl` asks: looks, sticks, map, weapons, the ready banner. Meanwhile the fighters hang by their
// frozen heads; `GameStart`, which the banner calls when it closes, lets them go. A choice that the player
// has to make first stops the round until it is made. In a network match the host says when a round is set
// up, and each device does its part.
class GameBegin : public Announcing, public IGameBegin {
public:
    static GameBegin* GetInstance();  // of the running scene; nothing outside of a match

    void describe(Fields& f) override;
    void firstRun() override;
    void step() override;
    void destroyed() override;

    void setJoystick() override;
    void ReEnter() override;

    // ---- for a network match
    std::function<void()> nextRoundWanted;                           // in place of setting it up
    void setFighters(const std::vector<Ref<PlayerRoot>>& fighters);  // who were not in the scene
    void startFirstRound() { setUpRound(); }
    void startNextRound();

    void GameStart();
    void stopRound();
    void resumeRound();
    void closeControlModeCallback(int index);
    void ResetPlayerRigbody();  // of everybody; the heads stay frozen
    void LeaveDuel();           // back to the home scene, before the duel is over

    Ref<MapReset> objMap;  // the map that is played on

protected:
    Ref<GamingPlayerManager> _gamingPlayerManager;

private:
    void setUpRound();
    void SetPlayerActive();
    void setMap();
    void askForControls();
    void setWeapon();
    void GameStartEvent();
    void saveLevelArchive();
    void setTeamJoysticks();
    void armBanner();
    void letGo();                                    // of the hands and feet that `stopRound` holds
    template <class Act> void eachFighter(Act act);  // who takes part

    std::vector<Ref<Object>> barriers;  // at both sides of most maps
    Ref<BattleVS> battleVS;
    Ref<ILevelProgress> _levelProgress;
    Ref<ITopToolbar> topToolbar;
    Ref<::cameraDualJoystick> cameraDualJoystick;
    size_t _playerCount = 2;
    int _curMapID = 0;
    bool _isStopped = false;  // while the player makes a choice
};

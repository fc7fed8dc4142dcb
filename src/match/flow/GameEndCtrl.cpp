#include "match/flow/GameEndCtrl.h"

#include "engine/physics/Body.h"
#include "match/fighter/PlayerRoot.h"
#include "match/flow/GameManager.h"
#include "match/flow/GamingPlayerManager.h"
#include "match/team/TeamBattleManager.h"

#include <algorithm>

namespace {
const Registered<GameEndCtrl> registered("GameEndCtrl");
}

void GameEndCtrl::OnInit(GamingPlayerManager* fighters) {
    _gamingPlayerMananger = fighters;
}

void GameEndCtrl::step() {
    if (!_isResult || timeToReset <= 1) return;
    if (--timeToReset != _timeToReset1) return;
    _isResult = false;
    if (_gameBegin) _gameBegin->ReEnter();
    InitSurvivePlayer();
}

void GameEndCtrl::endRound(bool isPlayer1Win) {
    GameManager& match = *GameManager::Instance();
    match.IsGameEnd = true;
    freezeHeads();
    countDownFrom(100, 80);
    match.isLeftWin = isPlayer1Win;
    ++(isPlayer1Win ? match.GaucheVictory : match.DroiteVictory);
    _gamingPlayerMananger->playerRoots.at(isPlayer1Win ? 1 : 0)->deadAnimation();
}

void GameEndCtrl::SetEndgameEnable(bool isEnable) {
    if (_gameBegin && _gameBegin->objMap) _gameBegin->objMap->SetEndgameEnable(isEnable);
}

void GameEndCtrl::freezeHeads() {
    for (const Ref<PlayerRoot>& fighter : _gamingPlayerMananger->playerRoots)
        if (fighter) fighter->headRigibody->setConstraints(Freeze::all);
}

void GameEndCtrl::countDownFrom(int steps, int nextRoundAt) {
    _isResult = false;
    timeToReset = steps;
    _timeToReset1 = nextRoundAt;
}

void GameEndCtrl::InitSurvivePlayer() {
    survivePlayers.clear();
    const auto& fighters = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    for (size_t i = 0; i < fighters.size(); ++i)
        if (fighters[i].isActive) survivePlayers.push_back(static_cast<int>(i));
}

void GameEndCtrl::OnTeamBattlePlayerDie(int playerIndex) {
    if (std::erase(survivePlayers, playerIndex) == 0) return;
    const auto& fighters = _gamingPlayerMananger->playerRoots;
    if (static_cast<size_t>(playerIndex) < fighters.size())
        fighters[static_cast<size_t>(playerIndex)]->deadAnimation();
}

bool GameEndCtrl::SurvivePlayersOnlyOneTeam() const {
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    return std::all_of(survivePlayers.begin(), survivePlayers.end(), [&](int survivor) {
        return teams.GetTeamID(survivor) == teams.GetTeamID(survivePlayers.front());
    });
}

void GameEndCtrl::EndTeamBattleRound() {
    GameManager& match = *GameManager::Instance();
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    freezeHeads();
    match.IsGameEnd = true;
    countDownFrom(100, 98);
    match.isLeftWin = false;
    if (survivePlayers.empty()) return;
    teams.victoryTeamID = teams.GetTeamID(survivePlayers.front());
    teams.surviveTeamPlayer = survivePlayers;
    for (size_t i = 0; i < teams.duelTeamPlayerDatas.size(); ++i)
        if (teams.duelTeamPlayerDatas[i].teamID == teams.victoryTeamID) teams.AddVictory(static_cast<int>(i));
}

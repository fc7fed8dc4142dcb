#include "match/round/GameBegin.h"

#include "engine/object/World.h"
#include "engine/physics/Body.h"
#include "match/controls/ControlModeManger.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoPlayerControllerView.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/BattleVS.h"
#include "match/round/GameEndCtrl.h"
#include "match/round/RoundEvents.h"
#include "match/round/WeaponCtrl.h"
#include "match/round/cameraDualJoystick.h"
#include "match/round/holdHeads.h"
#include "match/round/readyFighters.h"
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "match/state/TeamBattleManager.h"
#include "neighbours/Neighbours.h"
#include "profile/config/Global.h"
#include "profile/progression/PlayerGradeManager.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>

using Duel::DuelType;

namespace {

const Registered<GameBegin> registered("GameBegin");

constexpr float bodiesWakeAfter = 0.1f;  // seconds

GameManager& blackboard() {
    return *GameManager::Instance();
}

Duel::LevelPatternDuelData* campaign() {
    const bool is = blackboard().duelType == DuelType::Level;
    return is ? dynamic_cast<Duel::LevelPatternDuelData*>(blackboard().duelData) : nullptr;
}

// A ranked opponent grows with the player. Computers of a team battle keep the level drawn at its start.
void takeLevelOfRound(const PlayerRoot& fighter) {
    const GameManager& match = blackboard();
    PlayerDirection& driver = *fighter.playerDirection;
    const bool isOpponent =
        match.isOnePlayer && match.duelType != DuelType::TeamBattle && fighter.playerIndex > 0;
    if (isOpponent && driver.isComputer() && driver.computer().Level() != match.AiLevel)
        driver.SetAIData(match.AiLevel);
}

// A weapon for two hands draws them together, which frozen arms can't follow.
void freeArms(const PlayerRoot& f) {
    for (const Ref<Object>& part : {f.transLeftBras, f.transRightBras, f.tranHandLeft, f.tranHandRight})
        part->get<Body>()->setConstraints(Freeze::none);
    f.playerDirection->steeringBody().setConstraints(Freeze::none);
}

}  // namespace

GameBegin* GameBegin::GetInstance() {
    const Object* scene = the<World>().find("Game MANAGER");
    return scene ? scene->get<GameBegin>() : nullptr;
}

void GameBegin::describe(Fields& f) {
    f("objMap", objMap)("_gamingPlayerManager", _gamingPlayerManager)("barriers", barriers);
    f("battleVS", battleVS)("_levelProgress", _levelProgress)("topToolbar", topToolbar);
    f("cameraDualJoystick", cameraDualJoystick);
    f.operation("ResetPlayerRigbody", &GameBegin::ResetPlayerRigbody);
}

template <class Act> void GameBegin::eachFighter(Act act) {
    const auto& fighters = _gamingPlayerManager->playerRoots;
    for (size_t i = 0; i < std::min(_playerCount, fighters.size()); ++i)
        if (fighters[i]) act(*fighters[i]);  // who leaves a network match takes his along
}

void GameBegin::firstRun() {
    TwoHandController::GetInstance().gameBegin = this;
    if (!nextRoundWanted) setUpRound();
}

void GameBegin::destroyed() {
    Ref<IGameBegin>& known = TwoHandController::GetInstance().gameBegin;
    if (known == this) known = nullptr;
}

void GameBegin::ReEnter() {
    if (nextRoundWanted) nextRoundWanted();
    else startNextRound();
}

void GameBegin::startNextRound() {
    if (topToolbar) topToolbar->ExitResultModel();
    if (cameraDualJoystick) cameraDualJoystick->OnResetGame();
    if (GameEndCtrl* end = GameEndCtrl::of(*_gamingPlayerManager)) end->OnNextRound();
    setUpRound();
    callLater("ResetPlayerRigbody", bodiesWakeAfter);
}

void GameBegin::setFighters(const std::vector<Ref<PlayerRoot>>& fighters) {
    _gamingPlayerManager->playerRoots = fighters;
    if (cameraDualJoystick) {
        cameraDualJoystick->Joueur = fighters.at(0)->tranHead;
        cameraDualJoystick->Joueur2 = fighters.at(1)->tranHead;
    }
    battleVS->SetHeads(&fighters.at(0)->barre->object(), &fighters.at(1)->barre->object());
}

void GameBegin::setUpRound() {
    GameManager& match = blackboard();
    match.IsGameReadying = true;
    match.IsGameEnd = false;
    TeamBattleManager::GetInstance().isOnePlayerDie = false;
    if (cameraDualJoystick) cameraDualJoystick->SetTwoPlayerWinCamera(false, true);
    match.startRound();
    SetPlayerActive();
    setJoystick();
    _gamingPlayerManager->SetSkin();
    setMap();
    readyFighters(*_gamingPlayerManager);
    eachFighter(takeLevelOfRound);
    eachFighter(freeArms);
    holdHeads(*_gamingPlayerManager);
    GameStartEvent();
    ++UserDataManager::GetInstance().userTotalGameCount;

    const Duel::LevelPatternDuelData* chapter = campaign();
    if (_levelProgress) {
        if (const auto* shown = dynamic_cast<Component*>(_levelProgress.get())) shown->object().show(chapter);
        if (chapter) _levelProgress->SetData(chapter->chapterId);
    }
    TwoHandController::GetInstance().OnGameReset();
    armBanner();
    askForControls();
}

// Again and again: who comes back from a skill in which he had vanished is free in all his parts.
void GameBegin::step() {
    if (decides() && (blackboard().IsGameReadying || blackboard().IsGameEnd))
        holdHeads(*_gamingPlayerManager);
}

// The first duel of each kind begins with the question how to steer.
void GameBegin::askForControls() {
    const DuelType type = blackboard().duelType;
    Game::ControlModeManger& question = Game::ControlModeManger::getInstance();
    if (question.IsShowed(type)) return setWeapon();
    const auto goOn = [scene = Ref<GameBegin>(this)](int index) {
        if (scene) scene->closeControlModeCallback(index);
    };
    if (type == DuelType::TeamBattle && TeamBattleManager::GetInstance().countHumans() < 2)
        return setWeapon();
    stopRound();
    if (type == DuelType::TeamBattle || type == DuelType::Two) TwoPlayerControllerView::Show(goOn);
    else question.ShowView(goOn);
}

void GameBegin::SetPlayerActive() {
    const bool teams = blackboard().duelType == DuelType::TeamBattle;
    _playerCount = teams ? TeamBattleManager::GetInstance().duelTeamPlayerDatas.size() : 2;
    const auto& fighters = _gamingPlayerManager->playerRoots;
    for (size_t i = 0; i < fighters.size(); ++i) fighters[i]->SetActive(i < _playerCount);
}

// ---- the map

void GameBegin::setMap() {
    const int id = blackboard().map;
    const Object* next =
        id == _curMapID ? nullptr : resources().prefab("Prefabs/Map/Map_" + std::to_string(id));
    if (next) {
        _curMapID = id;
        for (const Ref<Object>& barrier : barriers) barrier->show(next->get<MapReset>()->hasBarriers());
    }
    if (!decides()) return;
    if (next) {
        if (objMap) objMap->object().destroy();
        objMap = make(next)->get<MapReset>();
        objMap->OnInit(_gamingPlayerManager->gameEndCtrl.get(), blackboard().duelType);
    } else if (objMap) {
        objMap->SetEndgameEnable(true);
        objMap->ResetMap();
    }
    if (objMap) objMap->SetCustomPosition(_gamingPlayerManager->playerRoots);
}

// ---- sticks and buttons

void GameBegin::setJoystick() {
    GamingPlayerManager& players = *_gamingPlayerManager;
    const GameManager& match = blackboard();
    if (match.IsGameEnd) return;  // the next round shows them
    if (match.duelType == DuelType::TeamBattle) return setTeamJoysticks();
    const Color first = match.player1Suit.getSkinColor(), second = match.player2Suit.getSkinColor();
    const Color own = decides() ? first : second;  // player 2 has joined from this device
    players.colourSticks(match.isOnePlayer ? own : first, match.isOnePlayer ? own : second);
    if (match.isOnePlayer) players.showSticks(match.LeftUser, !match.LeftUser);
    else players.showSticks(true, true);
    players.showButtons(match.controllerType == ControllerType::TwoHand && match.duelType != DuelType::Two);
}

void GameBegin::setTeamJoysticks() {
    if (TeamBattleManager::GetInstance().isOnePlayerDie) return;
    GamingPlayerManager& players = *_gamingPlayerManager;
    const std::vector<TeamPlayerData>& fighters = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    const std::vector<int> standing = players.GetSurvivePlayers();
    bool isHere[2] = {}, isOut[2] = {};
    Color colors[2];
    for (size_t i = 0; i < fighters.size(); ++i) {
        const TeamPlayerData& it = fighters[i];
        if (!it.isActive || !it.isHuman()) continue;
        const size_t side = it.playerType == TeamBattlePlayerType::Player1 ? 0 : 1;
        isHere[side] = true;
        isOut[side] = !blackboard().IsGameReadying && !std::ranges::count(standing, static_cast<int>(i));
        colors[side] = colorOf(Global::ColorConfig::teamBattleColors, it.teamID);
    }
    const bool alone = isHere[0] != isHere[1];
    if (alone) colors[0] = colors[1] = colors[isHere[0] ? 0 : 1];
    players.colourSticks(colors[0], colors[1]);
    const bool withButtons = alone && blackboard().controllerType == ControllerType::TwoHand;
    if (alone) {
        const bool left = withButtons || blackboard().LeftUser;
        players.showSticks(left, !left);
    } else players.showSticks(isHere[0] && !isOut[0], isHere[1] && !isOut[1]);
    players.showButtons(withButtons);
}

// ---- from the choice of weapons to the fight

void GameBegin::setWeapon() {
    if (!decides()) return;
    WeaponCtrl& weapons = *object().get<WeaponCtrl>();
    Duel::LevelPatternDuelData* chapter = campaign();
    if (chapter && chapter->IsResumeArchive()) {
        weapons.setWeapon();
        chapter->isResumeArchive = false;
        return resumeRound();
    }
    weapons.chooseWeapon([this] { stopRound(); }, [this] { resumeRound(); });
}

void GameBegin::armBanner() {
    battleVS->SetCloseAction([this] { GameStart(); });
    battleVS->InitByGameBegin();
}

void GameBegin::closeControlModeCallback(int) {
    letGo();
    setWeapon();
    if (!_isStopped) armBanner();
}

void GameBegin::stopRound() {
    _isStopped = true;
    eachFighter([](PlayerRoot& fighter) { fighter.SetHeadAndFootConstraints(Freeze::all); });
    battleVS->Stop();
}

void GameBegin::letGo() {
    _isStopped = false;
    eachFighter([](PlayerRoot& fighter) { fighter.SetHeadAndFootConstraints(Freeze::none); });
}

void GameBegin::resumeRound() {
    letGo();
    if (!campaign()) return;
    armBanner();
    saveLevelArchive();
}

void GameBegin::ResetPlayerRigbody() {
    eachFighter([](PlayerRoot& fighter) { fighter.RigbodyReset(); });
}

// Fighters swing their weapons while they wait, and may reach each other; that is not held against anybody.
void GameBegin::GameStart() {
    eachFighter([this](PlayerRoot& fighter) {
        if (decides()) fighter.barre->SetHp(1);  // elsewhere the first blow may have been told already
        // Who has vanished already would fall through the floor. He is let go when he comes back.
        if (fighter.hasVanished()) return;
        fighter.headRigibody->setConstraints(Freeze::none);
        fighter.RigbodyReset();
    });
    blackboard().IsGameReadying = false;
}

void GameBegin::saveLevelArchive() {
    const GameManager& match = blackboard();
    UserDataManager& profile = UserDataManager::GetInstance();
    profile.levelSaveData->levelArchive = {.chapterId = campaign()->chapterId,
                                           .level = match.round,
                                           .player1Weapon = match.weaponB,
                                           .player2Weapon = match.weaponR,
                                           .aiLevel = match.AiLevel,
                                           .map = match.map,
                                           .player1Suit = match.player1Suit,
                                           .player2Suit = match.player2Suit};
    profile.SaveLevelSaveData();
}

void GameBegin::LeaveDuel() {
    the<World>().load("Main");
}

// ---- what holds for this round only

void GameBegin::GameStartEvent() {
    GameManager& match = blackboard();
    match.gameStartTime = the<Clock>().seconds();
    match.isNotHurtSetting = false;
    match.damageMultiplier = 1;
    GameSettingHelper& settings = GameSettingHelper::Instance();
    const bool hasSwitches = match.duelType == DuelType::TeamBattle || match.duelType == DuelType::NetworkTwo;
    if (hasSwitches) settings.OnAllGameSetting();
    else settings.gravity.SetDefualt();
    reportRoundStart(match);
    const bool paysOnline = match.duelType == DuelType::Level || match.duelType == DuelType::Rank;
    if (paysOnline && Game::PlayerGradeManager::GetInstance().IsOffline()) screens().ShowOffline();
}

#include "match/round/GameEndCtrl.h"

#include "engine/physics/Body.h"
#include "engine/sound/Sound.h"
#include "match/controls/DualJoystickTouchContoller.h"
#include "match/fighter/GamingPlayerManager.h"
#include "match/fighter/PlayerRoot.h"
#include "match/fighter/barre.h"
#include "match/round/RoundEvents.h"
#include "match/round/cameraDualJoystick.h"
#include "match/round/holdHeads.h"
#include "match/state/GameManager.h"
#include "match/state/TeamBattleManager.h"
#include "match/weapons/NewWeaponManager.h"
#include "neighbours/Neighbours.h"
#include "profile/common/AudioManager.h"
#include "profile/config/ConfigsManager.h"
#include "profile/progression/AILevelUtil.h"
#include "profile/progression/ChapterManager.h"
#include "profile/progression/DailyTaskManager.h"
#include "profile/progression/DuelManager.h"
#include "profile/ranked/RankManager.h"
#include "profile/store/UserDataManager.h"

#include <algorithm>

using Duel::DuelType;

namespace {

const Registered<GameEndCtrl> registered("GameEndCtrl");

// Steps from the moment that the match goes on. After a level of the campaign it does so by itself.
constexpr int untilNextRound = 20, untilNextTeamRound = 2, untilLevelEnd = 110;

GameManager& blackboard() {
    return *GameManager::Instance();
}

template <class Page> Page* open(const char* name) {
    Object* shown = screens().OnShow(std::string("Prefabs/UI/Level/") + name);
    return shown ? shown->get<Page>() : nullptr;
}

}  // namespace

GameEndCtrl* GameEndCtrl::of(const GamingPlayerManager& fighters) {
    return fighters.gameEndCtrl ? dynamic_cast<GameEndCtrl*>(fighters.gameEndCtrl.get()) : nullptr;
}

void GameEndCtrl::describe(Fields& f) {
    f("_gameBegin", _gameBegin)("endMessage", endMessage)("cameraDualJoystick", cameraDualJoystick);
    f("topToolbarCtrl", topToolbarCtrl);
    f.operation("NetwrokEndRound", &GameEndCtrl::NetwrokEndRound);
}

void GameEndCtrl::OnInit(GamingPlayerManager* fighters) {
    _gamingPlayerMananger = fighters;
    // Read now, they won't hold up the knock-out's frame.
    ConfigsManager::getInstance().GetTaskConfig();
    ConfigsManager::getInstance().GetRewardConfig();
    for (const char* sound : {"knocked_out", "fall", "round_won", "round_lost"})
        resources().get<Sound>(std::string("Audio/Effect/") + sound);
}

// ---- the count-down

void GameEndCtrl::RestGame() {
    const Rank::RankManager& ranked = Rank::RankManager::getInstance();
    _isSeriesOver = blackboard().duelType == DuelType::Rank && ranked.isSeriesOver();
    _isResult = !_isSeriesOver;
    if (_isSeriesOver) ranked.showSeriesEnd();
}

void GameEndCtrl::step() {
    if (!_isResult || timeToReset == 0 || --timeToReset > 0) return;
    _isResult = false;
    if (blackboard().duelType == DuelType::Level) showLevelEndMessage();
    else nextRound();
}

void GameEndCtrl::nextRound() {
    Duel::DuelManager::getInstance().endRound();
    if (_gameBegin) _gameBegin->ReEnter();
    InitSurvivePlayer();
}

void GameEndCtrl::OnNextRound() {
    if (!decides()) Duel::DuelManager::getInstance().endRound();  // only the host has counted down
    _isResult = _isSeriesOver = false;
    timeToReset = 0;
    if (endMessage) endMessage->hide();
    InitSurvivePlayer();
}

// ---- a round between two fighters

// The first to fall has lost, though others hear of it only after this step.
void GameEndCtrl::OnDuelDecided(bool isPlayer1Win) {
    SetEndgameEnable(false);
    endRound(isPlayer1Win);
}

void GameEndCtrl::endRound(bool isPlayer1Win) {
    blackboard().IsGameEnd = true;
    announce(&GameEndCtrl::NetwrokEndRound, isPlayer1Win);
}

void GameEndCtrl::NetwrokEndRound(bool isPlayer1Win) {
    GameManager& match = blackboard();
    match.IsGameEnd = true;
    Game::NewWeaponManager::instance().GameEndResetWeapon();
    holdHeads(*_gamingPlayerMananger);
    _isResult = match.duelType == DuelType::Level;
    timeToReset = _isResult ? untilLevelEnd : untilNextRound;
    match.isLeftWin = isPlayer1Win;
    ++(isPlayer1Win ? match.GaucheVictory : match.DroiteVictory);
    if (isPlayer1Win && match.duelType != DuelType::NetworkTwo)
        DailyTaskManager::GetInstance().CheckTaskFinish(match.duelType, match.AiLevel,
                                                        _gamingPlayerMananger->looks[0].weapon);
    knockOut(isPlayer1Win ? 1 : 0);
    showEndMessage(isPlayer1Win);
    countRound(isPlayer1Win);
}

void GameEndCtrl::knockOut(size_t playerIndex) {
    const auto& fighters = _gamingPlayerMananger->playerRoots;
    if (playerIndex >= fighters.size()) return;
    const PlayerRoot& out = *fighters[playerIndex];
    Audio::AudioManager::Instance().PlayAudioEffect(out.barre->Hp > 0 ? "fall" : "knocked_out");
    fighters[playerIndex]->deadAnimation();
}

void GameEndCtrl::showEndMessage(bool isPlayer1Win) {
    if (endMessage) {
        endMessage->show();
        if (IResultPage* page = endMessage->get<IResultPage>()) page->OnShowResult(isPlayer1Win, *this);
    }
    _gamingPlayerMananger->showSticks(false, false);
    _gamingPlayerMananger->showButtons(false);
    if (topToolbarCtrl) topToolbarCtrl->EnterResultModel();
}

void GameEndCtrl::countRound(bool isPlayer1Win) {
    const GameManager& match = blackboard();
    UserDataManager& profile = UserDataManager::GetInstance();
    const bool forFun = match.duelType == DuelType::One || match.duelType == DuelType::Two;
    if (forFun) ++profile.funPatternCount;
    switch (match.duelType) {
        case DuelType::One:
            ++profile.SoloGameCount;
            switch (Game::AILevelUtil::GetAILevelType(profile.settingSaveData->funDuelData.aiLevel)) {
                case Game::AILevel::Easy: ++profile.KillEasyAiNum; break;
                case Game::AILevel::Medium: ++profile.KillNormalAiNum; break;
                case Game::AILevel::Hard: ++profile.KillHardAiNum; break;
            }
            break;
        case DuelType::Two:
            if (DualJoystickTouchContoller::isTwoPlayerTouch())
                analytics().OnEventPKResult(++profile.PKEfficientCount);
            ++profile.PkGameCount;
            break;
        case DuelType::Rank:
            ++profile.RankGameCount;
            settle();
            break;
        case DuelType::Level:
            ++profile.LevelGameCount;
            Level::ChapterManager::getInstance().endLevel(isPlayer1Win);
            break;
        case DuelType::NetworkTwo: ++profile.NetworkGameCount; break;
        default: break;
    }
    if (forFun && cameraDualJoystick) cameraDualJoystick->SetTwoPlayerWinCamera(true, isPlayer1Win);
    reportRoundEnd(match);
}

void GameEndCtrl::SetEndgameEnable(bool isEnable) {
    if (_gameBegin && _gameBegin->objMap) _gameBegin->objMap->SetEndgameEnable(isEnable);
}

// ---- ranked play

// At once: the player may leave the result in any way, or close the game.
void GameEndCtrl::settle() {
    Rank::RankManager& ranked = Rank::RankManager::getInstance();
    if (ranked.isaMatchMode() && blackboard().isLeftWin) ranked.win();
    else ranked.loss();
}

void GameEndCtrl::startNextSeries() {
    GameManager& match = blackboard();
    match.rankSet();
    match.GaucheVictory = match.DroiteVictory = 0;
    Rank::RankManager::getInstance().gameStart();
    _gameBegin->ReEnter();
}

// ---- the campaign

void GameEndCtrl::showLevelEndMessage() {
    Duel::DuelManager::getInstance().endRound();
    if (endMessage) endMessage->hide();
    const GameManager& match = blackboard();
    const auto* chosen = dynamic_cast<Duel::LevelPatternDuelData*>(match.duelData);
    if (!chosen) return;
    const Level::ChapterManager& chapters = Level::ChapterManager::getInstance();
    const int chapter = chosen->chapterId;
    if (!match.isLeftWin) {
        if (auto* dialog = open<ILevelFailedDialog>("LevelFailedDialog"))
            dialog->show(chapter, match.round, [this] { tryLevelAgain(); });
        return;
    }
    const bool isLast = match.round >= chapters.getChapter(chapter).num;
    const bool isReward = isLast && !chapters.hasAcceptedReward(chapter);
    if (auto* page = open<ILevelPage>(isReward ? "ChapterRewardDialog" : "LevelSuccessResultPage"))
        page->init(chapter, match.round);
}

void GameEndCtrl::tryLevelAgain() {
    blackboard().isRevival = true;
    _gameBegin->ReEnter();
}

// ---- team battles

void GameEndCtrl::InitSurvivePlayer() {
    survivePlayers.clear();
    const auto& fighters = TeamBattleManager::GetInstance().duelTeamPlayerDatas;
    for (size_t i = 0; i < fighters.size(); ++i)
        if (fighters[i].isActive) survivePlayers.push_back(static_cast<int>(i));
}

void GameEndCtrl::OnTeamFighterOut(int playerIndex) {
    OnTeamBattlePlayerDie(playerIndex);
    if (!SurvivePlayersOnlyOneTeam()) return;
    SetEndgameEnable(false);
    EndTeamBattleRound();
}

void GameEndCtrl::OnTeamBattlePlayerDie(int playerIndex) {
    if (std::erase(survivePlayers, playerIndex) == 0) return;
    knockOut(static_cast<size_t>(playerIndex));
    if (cameraDualJoystick) cameraDualJoystick->TeamBattlePlayerDie(playerIndex);
    hideControlsOf(playerIndex);
}

// Those of a human who is out. A single human may use either stick.
void GameEndCtrl::hideControlsOf(int playerIndex) {
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    if (static_cast<size_t>(playerIndex) >= teams.duelTeamPlayerDatas.size()) return;
    const TeamPlayerData& out = teams.duelTeamPlayerDatas[static_cast<size_t>(playerIndex)];
    if (!out.isHuman()) return;
    if (!teams.OnlyOnePlayer()) {
        _gamingPlayerMananger->hideStick(out.playerType == TeamBattlePlayerType::Player1);
        return;
    }
    _gamingPlayerMananger->showSticks(false, false);
    _gamingPlayerMananger->showButtons(false);
    teams.isOnePlayerDie = true;
}

bool GameEndCtrl::SurvivePlayersOnlyOneTeam() const {
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    return std::all_of(survivePlayers.begin(), survivePlayers.end(), [&](int survivor) {
        return teams.GetTeamID(survivor) == teams.GetTeamID(survivePlayers.front());
    });
}

void GameEndCtrl::EndTeamBattleRound() {
    GameManager& match = blackboard();
    TeamBattleManager& teams = TeamBattleManager::GetInstance();
    holdHeads(*_gamingPlayerMananger);
    match.IsGameEnd = true;
    _isResult = false;
    timeToReset = untilNextTeamRound;
    match.isLeftWin = false;
    teams.surviveTeamPlayer = survivePlayers;
    if (!survivePlayers.empty()) {
        teams.victoryTeamID = teams.GetTeamID(survivePlayers.front());
        for (size_t i = 0; i < teams.duelTeamPlayerDatas.size(); ++i)
            if (teams.duelTeamPlayerDatas[i].teamID == teams.victoryTeamID)
                teams.AddVictory(static_cast<int>(i));
    }
    if (cameraDualJoystick)
        cameraDualJoystick->SetTwoPlayerWinCamera(true, survivePlayers.empty() ? 0 : survivePlayers.front());
    showEndMessage(false);
    ++UserDataManager::GetInstance().TeamGameCount;
    reportRoundEnd(match);
}

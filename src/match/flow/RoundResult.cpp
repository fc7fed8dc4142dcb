#include "match/flow/RoundResult.h"

#include "engine/store/Language.h"
#include "engine/time/Calls.h"
#include "match/flow/GameEndCtrl.h"
#include "match/flow/GameManager.h"
#include "match/team/TeamBattleManager.h"
#include "profile/common/AudioManager.h"

using Duel::DuelType;

namespace {

const Registered<RoundResult> registered("RoundResult");

constexpr float afterBlow = 0.6f;     // seconds: the knock-out is heard first
constexpr float untilSettled = 0.1f;  // seconds: the first step of the count-down counts the points

std::string word(const char* key) {
    return the<Language>().text(key);
}

const char* colorOfTeam(int team) {
    constexpr const char* names[] = {"Label/Yellow", "Label/Cyan", "Label/Red", "Label/Green"};
    return names[team >= 0 && team < 4 ? team : 0];
}

}  // namespace

void RoundResult::describe(Fields& f) {
    f("_outcome", _outcome)("_score", _score)("_continue", _continue)("_patience", _patience);
    f.operation("OnClickContinue", &RoundResult::OnClickContinue);
    f.operation("showSeriesEnd", &RoundResult::showSeriesEnd);
}

void RoundResult::OnShowResult(bool isPlayer1Win, BaseGameEndCtrl& gameEndCtrl) {
    _end = &gameEndCtrl;
    cancelCalls();
    showOutcome(isPlayer1Win);
    // A campaign goes on to its own page.
    const bool isCampaign = GameManager::Instance()->duelType == DuelType::Level;
    _continue->show(!isCampaign);
    if (!isCampaign) wait();
}

void RoundResult::showOutcome(bool isPlayer1Win) {
    const GameManager& match = *GameManager::Instance();
    const TeamBattleManager& teams = TeamBattleManager::GetInstance();
    const bool isTeams = match.duelType == DuelType::TeamBattle;
    _score->set(isTeams ? "" : fmt::format("{} : {}", match.GaucheVictory, match.DroiteVictory));
    if (isTeams && teams.surviveTeamPlayer.empty()) _outcome->setKey("Label/Lost");
    else if (isTeams) _outcome->setKey("Label/TeamWon", word(colorOfTeam(teams.victoryTeamID)));
    else if (match.duelType == DuelType::Two)
        _outcome->setKey("Label/PlayerWon", word(isPlayer1Win ? "UI/Player1" : "UI/Player2"));
    else _outcome->setKey(isPlayer1Win ? "Label/Won" : "Label/Lost");
    const bool isJoy = isPlayer1Win || isTeams || match.duelType == DuelType::Two;
    after(afterBlow, this,
          [isJoy] { Audio::AudioManager::Instance().PlayAudioEffect(isJoy ? "round_won" : "round_lost"); });
}

void RoundResult::wait() {
    callLater("OnClickContinue", _patience);
}

void RoundResult::OnClickContinue() {
    cancelCalls();
    object().hide();
    GameEndCtrl* end = dynamic_cast<GameEndCtrl*>(_end.get());
    if (end && end->isSeriesOver()) return end->startNextSeries();
    _end->RestGame();
    if (GameManager::Instance()->duelType == DuelType::Rank) callLater("showSeriesEnd", untilSettled);
}

void RoundResult::showSeriesEnd() {
    GameEndCtrl* end = dynamic_cast<GameEndCtrl*>(_end.get());
    if (!end || !end->isSeriesOver()) return;
    object().show();
    wait();
}

#include "match/round/BattleVS.h"

#include "engine/draw/Smooth.h"
#include "engine/time/Calls.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Screen.h"
#include "match/round/TeamBattleGameBeginUI.h"
#include "match/state/GameManager.h"
#include "match/state/paint.h"
#include "profile/common/AudioManager.h"

namespace {

const Registered<BattleVS> registered("BattleVS");

constexpr float popTime = 0.5f;  // seconds to grow; shrinking takes as long

Tween& popUp(Object& word) {
    return scaleTo(word, 1, popTime).backAndForth(2);
}

void sound(const char* name) {
    Audio::AudioManager::Instance().PlayAudioEffect(name);
}

}  // namespace

void BattleVS::describe(Fields& f) {
    f("lor", lor)("_tranReady", _tranReady)("_tranGo", _tranGo)("_mainCamera", _mainCamera);
    f("_teamBattleGameBeginUI", _teamBattleGameBeginUI)("_waitTime", _waitTime)("_scoreOffset", _scoreOffset);
    f.operation("readyGo", &BattleVS::readyGo);
}

void BattleVS::InitByGameBegin() {
    CloseInvoke();
    object().show();
    const bool teams = GameManager::Instance()->duelType == Duel::DuelType::TeamBattle;
    if (_teamBattleGameBeginUI) _teamBattleGameBeginUI->Init(teams);
    for (const BattleInfoVS& side : lor) side.score->object().show(!teams);
    refreshScore();
    ReadyGoInvoke();
}

void BattleVS::SetHeads(Object* left, Object* right) {
    if (lor.size() < 2) return;
    lor[0].head = left;
    lor[1].head = right;
}

void BattleVS::refreshScore() {
    const GameManager& match = *GameManager::Instance();
    if (lor.size() < 2) return;
    const auto show = [](Text& score, int won, const Suit& suit) {
        score.set(std::to_string(won));
        score.color = paintOf(suit.getSkinColor());
    };
    show(*lor[0].score, match.GaucheVictory, match.player1Suit);
    show(*lor[1].score, match.DroiteVictory, match.player2Suit);
}

void BattleVS::ReadyGoInvoke() {
    callLater("readyGo", _waitTime);
}

void BattleVS::CloseInvoke() {
    cancelCalls();
    kill(_seq.get());
    _tranReady->setLocalScale({0, 0, 1});
    _tranGo->setLocalScale({0, 0, 1});
}

void BattleVS::Stop() {
    CloseInvoke();
    object().hide();
}

void BattleVS::readyGo() {
    CloseInvoke();
    for (int count = 0; count < 3; ++count)
        after(static_cast<float>(count) * popTime * 2 / 3, this, [] { sound("ready_count"); });
    _seq = &sequence(*this)
                .append(popUp(*_tranReady))
                .call([] { sound("go"); })
                .append(popUp(*_tranGo))
                .onDone([this] { OnClose(); });
}

void BattleVS::OnClose() {
    Stop();
    if (const auto close = std::exchange(_closeAction, {})) close();
}

void BattleVS::lateFrame() {
    for (const BattleInfoVS& side : lor)
        if (side.head)
            side.score->object().setPosition(the<Screen>().toUnits(
                _mainCamera->toScreen(Smooth::placeOf(*side.head).origin + _scoreOffset)));
}

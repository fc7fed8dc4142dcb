#include "screens/toolbar/MatchPause.h"

#include "engine/time/Standstill.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Rect.h"
#include "match/controls/ControlModeManger.h"
#include "match/round/AdManagerExtend.h"
#include "match/state/GameManager.h"
#include "match/state/GameSettingHelper.h"
#include "screens/toolbar/TopToolbarCtrl.h"

using Ad::AdManagerExtend;
using BannerIndex = AdManagerExtend::BannerIndex;

namespace {

const Registered<MatchPause> registered("MatchPause");

constexpr Vec2 leftMiddle{0, 0.5f}, rightMiddle{1, 0.5f};
constexpr float homeDelay = 0.4f;  // seconds: it comes under a finger that may press pause twice

void put(Object& part, Vec2 anchor, Vec2 place) {
    Rect& rect = *part.get<Rect>();
    rect.setAnchors(anchor);
    rect.setAnchored(place);
}

// After 0 seconds it is there at once.
void popUp(Object& part, float seconds) {
    constexpr float popTime = 0.12f;
    killTweens(part);
    part.setLocalScale(seconds > 0 ? Vec3(0, 0, 1) : Vec3(1, 1, 1));
    if (seconds > 0) scaleTo(part, 1, popTime).delay(seconds).unscaled();
}

}  // namespace

void MatchPause::describe(Fields& f) {
    f("pauseBtn", pauseBtn)("continueBtn", continueBtn)("homeBtn", homeBtn);
    f("_objExp", _objExp)("_objGold", _objGold)("_objEidtor", _objEidtor)("_objNetworkPing", _objNetworkPing);
    f("_objPauseVeil", _objPauseVeil)("_homeInMatch", _homeInMatch)("_homeInResult", _homeInResult);
    f("_goldInMatch", _goldInMatch)("_goldInResult", _goldInResult)("_resultDelay", _resultDelay);
    f.operation("OnClickPause", &MatchPause::OnClickPause);
    f.operation("OnClickContinue", &MatchPause::OnClickContinue);
}

// A fight on this device waits for a player who turns to another window.
void MatchPause::frame() {
    if (!the<Input>().isAway() || !pauseBtn->isShown() || the<Clock>().frame() <= 0) return;
    if (GameManager::Instance()->duelType != Duel::DuelType::NetworkTwo) OnClickPause();
}

void MatchPause::OnClickPause() {
    Game::ControlModeManger::getInstance().closeView();
    showPaused(true);
    popUp(*homeBtn, homeDelay);
    the<Standstill>().begin(*this, [this] { showPaused(false); });
    AdManagerExtend::ShowBanner(BannerIndex::GamingPause, true);
}

void MatchPause::OnClickContinue() {
    showPaused(false);
    the<Standstill>().end(*this);
    AdManagerExtend::ShowBanner(BannerIndex::InActive, false);
    GameSettingHelper::Instance().OnPauseOver();
}

void MatchPause::showPaused(bool paused) {
    pauseBtn->show(!paused);
    if (_objNetworkPing) _objNetworkPing->show(!paused);
    for (const auto& part : {continueBtn, homeBtn, _objExp, _objGold, _objEidtor, _objPauseVeil})
        part->show(paused);
}

void MatchPause::EnterResultModel() {
    showPaused(false);
    pauseBtn->hide();
    if (_objNetworkPing) _objNetworkPing->hide();
    put(*homeBtn, leftMiddle, _homeInResult);
    put(*_objGold, rightMiddle, _goldInResult);
    for (const auto& part : {homeBtn, _objExp, _objGold}) {
        part->show();
        popUp(*part, _resultDelay);
    }
    object().get<TopToolbarCtrl>()->ChangeExpData();
}

void MatchPause::ExitResultModel() {
    showPaused(false);
    put(*homeBtn, rightMiddle, _homeInMatch);
    put(*_objGold, rightMiddle, _goldInMatch);
    for (const auto& part : {homeBtn, _objExp, _objGold}) popUp(*part, 0);
}

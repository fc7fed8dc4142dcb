#include "screens/results/UISingleModeResult.h"

#include "engine/store/Language.h"
#include "engine/time/Calls.h"
#include "engine/time/Tween.h"
#include "engine/widgets/Rect.h"
#include "match/round/AdManagerExtend.h"
#include "match/round/GameEndCtrl.h"
#include "match/state/GameManager.h"
#include "match/state/INetworkDuel.h"
#include "match/state/paint.h"
#include "platform/analytics/BusinessTrackEvent.h"
#include "profile/common/AudioManager.h"
#include "profile/economy/WeaponManager.h"
#include "screens/results/MatchFighter.h"
#include "screens/results/RoundPay.h"
#include "screens/showcase/PlayerSpine.h"

#include <cmath>
#include <utility>

using Ad::AdManagerExtend;
using Duel::DuelType;

namespace {

const Registered<Game::UISingleModeResult> registered("UISingleModeResult");

constexpr float delay = 0.9f;       // seconds from the end of the round until the page is seen
constexpr float soundAfter = 0.6f;  // seconds: the knock-out is heard first
constexpr float popTime = 0.5f, pulse = 1.2f;

GameManager& match() {
    return *GameManager::Instance();
}

bool isCampaign() {
    return match().duelType == DuelType::Level;
}

void sound(const char* name) {
    Audio::AudioManager::Instance().PlayAudioEffect(name);
}

}  // namespace

namespace Game {

void UISingleModeResult::describe(Fields& f) {
    f("_veil", _veil)("_page", _page)("_panel", _panel)("_confetti", _confetti);
    f("_title", _title)("_fighter", _fighter)("_standsAt", _standsAt)("_liesAt", _liesAt);
    f("_imgWin", _imgWin)("_imgLose", _imgLose)("_imgWinBg", _imgWinBg);
    f("_objGold", _objGold)("_objExp", _objExp)("_objOffline", _objOffline);
    f("_txtGold", _txtGold)("_txtExp", _txtExp)("_gradeBar", _gradeBar);
    f("_objNewGrade", _objNewGrade)("_txtGrade", _txtGrade)("_tranArrow", _tranArrow);
    f("_objContinue", _objContinue)("_objClientContine", _objClientContine);
    f.operation("OnClickContinue", &UISingleModeResult::OnClickContinue);
}

// ---- the end of a round

void UISingleModeResult::OnShowResult(bool isPlayer1Win, BaseGameEndCtrl& gameEndCtrl) {
    _gameEndCtrl = isCampaign() ? nullptr : &gameEndCtrl;
    _isClickContinue = false;
    BusinessTrackEvent::instance().OnEventPlayTime();
    BusinessTrackEvent::instance().OnEventSecondLaunchPlay();
    _outcome = Outcome::of(isPlayer1Win);
    RoundPay::pay(_outcome.isWin);
    _veil->hide();
    _page->hide();
    Calls& calls = the<Calls>();
    calls.cancel(*this);
    calls.after(
        soundAfter, this, [isWin = _outcome.isWin] { sound(isWin ? "round_won" : "round_lost"); }, true);
    calls.after(delay, this, [this] { appear(); }, true);
}

// ---- the page

void UISingleModeResult::appear() {
    _panel->show(!isCampaign());
    const bool waitsForHost = match().duelType == DuelType::NetworkTwo && the<NetworkDuels>().isGuest();
    _objContinue->show(!isCampaign() && !waitsForHost);
    _objClientContine->show(waitsForHost);
    _veil->show(!isCampaign());
    _page->show();
    _confetti->show(_outcome.isWin && !isCampaign());
    tell();
    if (isCampaign()) return;
    pose();
    showReward();
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::CommentDialog, true);
}

void UISingleModeResult::tell() {
    _title->follow([text = _outcome.text, winner = _outcome.winner] {
        const Language& language = the<Language>();
        return winner.empty() ? language.text(text) : language.text(text, language.text(winner));
    });
}

void UISingleModeResult::pose() {
    MatchFighter::dress(*_fighter, _outcome.fighter);
    _fighter->object().get<Rect>()->setAnchored(_outcome.isWin ? _standsAt : _liesAt);
    _fighter->PlayAnimation(_outcome.isWin ? "cheer" : "fall", _outcome.isWin);
    SetState(_outcome.isWin, paintOf(MatchFighter::colorOf(_outcome.colored)));
}

void UISingleModeResult::SetState(bool isWin, Color color) {
    _imgWin->color = _imgLose->color = _imgWinBg->color = color;
    _imgWin->object().show(isWin);
    _imgLose->object().show(!isWin);
    Object& shown = (isWin ? _imgWin : _imgLose)->object();
    kill(_pulse.get());
    shown.setLocalScale({1, 1, 1});
    _pulse = &scaleTo(shown, pulse, popTime).backAndForth().unscaled();
}

void UISingleModeResult::showReward() {
    const RoundPay& paid = RoundPay::last();
    _objGold->show(!paid.isOffline);
    _objExp->show(!paid.isOffline);
    _objOffline->show(paid.isOffline);
    _tranArrow->setLocalScale({0, 0, 1});
    _txtGold->set(fmt::format("+{}", paid.gold));
    _txtExp->set(fmt::format("+{}", paid.experience));
    _gradeBar->fill(paid.before, paid.after, popTime);
    _objNewGrade->hide();
    if (paid.isOffline) return;
    if (paid.gold > 1) sound("coins");
    if (paid.doubled > 0) doubleGold();
    if (paid.isNewGrade) celebrateGrade();
}

void UISingleModeResult::doubleGold() {
    constexpr float wait = 0.4f, count = 0.3f;
    scaleTo(*_tranArrow, 1, popTime).unscaled();
    tweenNumber(*_txtGold, static_cast<float>(RoundPay::last().gold),
                static_cast<float>(RoundPay::last().doubled), count,
                [this](float now) { _txtGold->set(fmt::format("+{}", std::lround(std::ceil(now)))); })
        .delay(wait)
        .unscaled();
}

// It grows out of nothing, rises, swells a few times, and is gone. A team is cheered for longer.
void UISingleModeResult::celebrateGrade() {
    constexpr float height = 250, swell = 1.4f, swellTime = 0.4f;
    const bool isTeam = match().duelType == DuelType::TeamBattle;
    const float riseTime = isTeam ? 3 : 2;
    Object& badge = *_objNewGrade;
    killTweens(badge);
    badge.show();
    badge.setLocalScale({0, 0, 1});
    Rect& place = *badge.get<Rect>();
    place.setAnchored({});
    _txtGrade->setKey("Label/NewGrade", RoundPay::last().after.grade);
    sound("grade_up");
    sequence(badge)
        .append(moveYTo(place, height, riseTime))
        .insert(0, scaleTo(badge, 1, popTime))
        .insert(popTime, scaleTo(badge, swell, swellTime).backAndForth(isTeam ? 6 : 4))
        .append(scaleTo(badge, 0, popTime))
        .unscaled();
}

// ---- on to the next round

void UISingleModeResult::OnClickContinue() {
    if (_isClickContinue || !_gameEndCtrl) return;
    _isClickContinue = true;
    const auto goOn = [page = Ref<UISingleModeResult>(this)] {
        if (page) page->GameEnd();
    };
    const bool isOffered =
        match().duelType == DuelType::One && Weapon::WeaponManager::getInstance().TryRecommendWeapon(goOn);
    if (!isOffered) GameEnd();
}

void UISingleModeResult::GameEnd() {
    if (!_gameEndCtrl) return;
    if (match().duelType == DuelType::NetworkTwo) return ShowFullScreenCallback();
    AdManagerExtend::shownFullScreenVideoWithGameEnd([page = Ref<UISingleModeResult>(this)] {
        if (page) page->ShowFullScreenCallback();
    });
}

void UISingleModeResult::ShowFullScreenCallback() {
    if (const Ref<BaseGameEndCtrl> end = std::exchange(_gameEndCtrl, {})) end->RestGame();
    object().hide();
}

void UISingleModeResult::disabled() {
    AdManagerExtend::ShowBanner(AdManagerExtend::BannerIndex::CommentDialog, false);
    the<Calls>().cancel(*this);
    kill(_pulse.get());
}

}  // namespace Game

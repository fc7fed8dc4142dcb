#include "screens/grade/GradeUpRewardCtrl.h"

#include "neighbours/Neighbours.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/progression/GradeUpRewardManager.h"
#include "screens/framework/Effect.h"
#include "screens/framework/UIHandler.h"

namespace {
const Registered<Game::GradeUpRewardCtrl> registered("GradeUpRewardCtrl");
}

namespace Game {

void GradeUpRewardCtrl::describe(Fields& f) {
    f("_txtTime", _txtTime)("_txtGoldCount", _txtGoldCount)("_tranBtnReward", _tranBtnReward);
    f.operation("OnInit", &GradeUpRewardCtrl::initAlone);
    f.operation("OnClickReward", &GradeUpRewardCtrl::OnClickReward);
    f.operation("OnClickClose", &GradeUpRewardCtrl::OnClickClose);
}

void GradeUpRewardCtrl::OnInit(int time, std::function<void()> CloseCallback) {
    _closeCallback = std::move(CloseCallback);
    _isCounting = true;
    _waitTime = time;
    _time = 1;
    _txtTime->setKey("UI/GradeUp3", _waitTime);
    _txtGoldCount->set(std::to_string(GradeUpRewardManager::goldForVideo));
    StatUtilEvent::OnEventShowGradeUpReward();
}

void GradeUpRewardCtrl::frame() {
    if (!_isCounting || (_time -= the<Clock>().frame()) > 0) return;
    _time = 1;
    _txtTime->setKey("UI/GradeUp3", --_waitTime);
    if (_waitTime > 0) return;
    GradeUpRewardManager::GetInstance().IsAutoAds = true;
    PlayAds();
}

void GradeUpRewardCtrl::OnClickReward() {
    _isCounting = false;
    GradeUpRewardManager::GetInstance().IsAutoAds = false;
    UI::Common::Effect::rebound(_tranBtnReward, [this] { PlayAds(); });
}

// Without a video no handler would ever let the result page go on.
void GradeUpRewardCtrl::PlayAds() {
    if (object().isMarked()) return;
    if (adverts().showRewardVideo("")) return object().destroy();
    UIHandler::ShowNotices("UI/VideoLoading");
    CloseView();
}

void GradeUpRewardCtrl::OnClickClose() {
    if (object().isMarked()) return;
    StatUtilEvent::OnEventCloseGradeUpReward();
    CloseView();
}

void GradeUpRewardCtrl::CloseView() {
    GradeUpRewardManager::GetInstance().OnViewDestory();
    UIHandler::close(object(), _closeCallback);
}

}  // namespace Game

#include "match/controls/ControlModeCtrl.h"

#include "engine/store/Preferences.h"
#include "engine/time/Standstill.h"
#include "engine/time/Tween.h"
#include "match/controls/ControlModeManger.h"
#include "match/controls/KeyCap.h"
#include "match/controls/TwoHandController.h"
#include "match/state/GameManager.h"
#include "neighbours/Neighbours.h"
#include "profile/store/UserDataManager.h"

#include <utility>

namespace {

const Registered<UI::ControlModeCtrl> registered("ControlModeCtrl");

constexpr float shrinkTime = 0.5f, hintTime = 5;  // seconds
constexpr const char* hasChosenKey = "HasChosenControls";

void report(const char* event, Analytics::Parameters parameters = {}) {
    if (const Ref<GameManager>& match = GameManager::Instance()) switch (match->duelType) {
            case Duel::DuelType::One:
            case Duel::DuelType::Two: parameters["game_modle"] = "G_1"; break;
            case Duel::DuelType::Rank: parameters["game_modle"] = "G_3"; break;
            case Duel::DuelType::Level: parameters["game_modle"] = "G_2"; break;
            default: break;
        }
    analytics().onEvent(event, parameters);
}

}  // namespace

namespace UI {

void ControlModeCtrl::describe(Fields& f) {
    f("tranRoot", tranRoot)("tranSoftTip", tranSoftTip)("_veil", _veil);
    f("_choices", _choices)("_markColor", _markColor);
    f.operation("OnClickSelectMode", &ControlModeCtrl::OnClickSelectMode);
}

void ControlModeCtrl::enabled() {
    report("control_show");
    tranSoftTip->hide();
    const auto marked = static_cast<size_t>(suggested());
    if (marked < _choices.size()) _choices[marked]->color = _markColor;
    Game::ControlModeManger::getInstance().closeViewCallback = [this] { OnComplete(); };
    the<Standstill>().begin(*this, [this] { OnComplete(); });
    _isClick = false;
}

// What he has chosen before. On a keyboard it begins with the buttons: a stick must be held up to jump.
ControllerType ControlModeCtrl::suggested() {
    const ControllerType saved = UserDataManager::GetInstance().settingSaveData->controllerType;
    const bool isNew = saved == ControllerType::LeftHand && !the<Preferences>().has(hasChosenKey);
    return isNew && KeyCap::areSeen() ? ControllerType::TwoHand : saved;
}

void ControlModeCtrl::OnClickSelectMode(int index) {
    if (_isClick) return;
    SelectControllerType(static_cast<ControllerType>(index));
    report("control_click", {{"control_mode", fmt::format("C_{}", index + 1)}});
    goOn(index);
    if (_veil) _veil->hide();
    scaleTo(*tranRoot, 0, shrinkTime).unscaled().onDone([this] { ShowSoftTip(); });
}

void ControlModeCtrl::goOn(int index) {
    _isClick = true;
    the<Standstill>().end(*this);
    if (const auto call = std::exchange(closeCallback, {})) call(index);
}

void ControlModeCtrl::SelectControllerType(ControllerType controllerType) {
    Saved<Common::SettingSaveData>& settings = UserDataManager::GetInstance().settingSaveData;
    settings->controllerType = controllerType;
    settings->isLeftCtrl = controllerType != ControllerType::RightHand;
    settings.save();
    the<Preferences>().setInt(hasChosenKey, 1);
    TwoHandController& buttons = TwoHandController::GetInstance();
    buttons.ReSet();
    if (!buttons.gameBegin) return;
    GameManager& match = *GameManager::Instance();
    match.LeftUser = settings->isLeftCtrl;
    match.controllerType = controllerType;
    buttons.gameBegin->setJoystick();
}

void ControlModeCtrl::ShowSoftTip() {
    tranRoot->hide();
    tranSoftTip->show();
    object().setLast();  // a level's weapons may lie over it by now
    scaleTo(*tranSoftTip, 0, shrinkTime).delay(hintTime).unscaled().onDone([this] { OnComplete(); });
}

void ControlModeCtrl::OnComplete() {
    if (!_isClick) goOn(static_cast<int>(UserDataManager::GetInstance().settingSaveData->controllerType));
    object().destroy();
}

void ControlModeCtrl::destroyed() {
    Game::ControlModeManger::getInstance().closeViewCallback = nullptr;
}

}  // namespace UI

#include "screens/modes/FunPatternPickerCtrl.h"

#include "match/round/AdManagerExtend.h"
#include "match/state/GameManager.h"
#include "platform/analytics/EventParameters.h"
#include "platform/analytics/StatUtilEvent.h"
#include "profile/store/UserDataManager.h"

namespace {

const Registered<FunPatternPickerCtrl> registered("FunPatternPickerCtrl");

constexpr int waysToSteer = 3;

ControllerType controllerType() {
    return UserDataManager::GetInstance().settingSaveData->controllerType;
}

}  // namespace

void FunPatternPickerCtrl::describe(Fields& f) {
    f("singleTf", singleTf)("doubleTf", doubleTf)("_controllers", _controllers);
    f("_objSingleMirrorOn", _objSingleMirrorOn)("_objSingleMirrorOff", _objSingleMirrorOff);
    f("_objDoubleMirrorOn", _objDoubleMirrorOn)("_objDoubleMirrorOff", _objDoubleMirrorOff);
    f.operation("changePattern", &FunPatternPickerCtrl::changePattern);
    f.operation("setSinglePlayerMirror", &FunPatternPickerCtrl::setSinglePlayerMirror);
    f.operation("setDoublePlayerMirror", &FunPatternPickerCtrl::setDoublePlayerMirror);
    f.operation("setSinglePlayerCtrl", &FunPatternPickerCtrl::setSinglePlayerCtrl);
}

void FunPatternPickerCtrl::Init(bool isSinglePlayer, bool isMirrorMode) {
    singleTf->show(isSinglePlayer);
    doubleTf->show(!isSinglePlayer);
    showController();
    if (isSinglePlayer) updateSingleMirror(isMirrorMode);
    else updateDoubleMirror(isMirrorMode);
}

void FunPatternPickerCtrl::changePattern() {
    const bool isSinglePlayer = !singleTf->ownFlag();
    singleTf->show(isSinglePlayer);
    doubleTf->show(!isSinglePlayer);
    if (onPatternChanged)
        onPatternChanged(isSinglePlayer, isSinglePlayer ? isSinglePlayerMirror : isDoublePlayerMirror,
                         !isSinglePlayer || controllerType() != ControllerType::RightHand);
    Ad::AdManagerExtend::showBetweenPages("", "modle_change");
}

// ---- the same weapon for both

void FunPatternPickerCtrl::setSinglePlayerMirror() {
    updateSingleMirror(!isSinglePlayerMirror);
    if (onSettingChanged) onSettingChanged(isSinglePlayerMirror, controllerType());
    MirrorEvent(isSinglePlayerMirror);
}

void FunPatternPickerCtrl::setDoublePlayerMirror() {
    updateDoubleMirror(!isDoublePlayerMirror);
    if (onSettingChanged) onSettingChanged(isDoublePlayerMirror, controllerType());
    MirrorEvent(isDoublePlayerMirror);
}

void FunPatternPickerCtrl::updateSingleMirror(bool isMirrorMode) {
    isSinglePlayerMirror = isMirrorMode;
    _objSingleMirrorOn->show(isMirrorMode);
    _objSingleMirrorOff->show(!isMirrorMode);
}

void FunPatternPickerCtrl::updateDoubleMirror(bool isMirrorMode) {
    isDoublePlayerMirror = isMirrorMode;
    _objDoubleMirrorOn->show(isMirrorMode);
    _objDoubleMirrorOff->show(!isMirrorMode);
}

void FunPatternPickerCtrl::MirrorEvent(bool isMirror) {
    const int touched = UserDataManager::GetInstance().PKEfficientCount;
    StatUtilEvent::report(isMirror ? "mirror_open" : "mirror_close",
                          {EventParameters::levelId(GameManager::Instance()->duelType),
                           {"pk_num", fmt::format("pk_{}", touched)}});
}

// ---- how the single player steers

void FunPatternPickerCtrl::setSinglePlayerCtrl() {
    const auto next = static_cast<ControllerType>((static_cast<int>(controllerType()) + 1) % waysToSteer);
    if (onSettingChanged) onSettingChanged(isSinglePlayerMirror, next);
}

void FunPatternPickerCtrl::showController() {
    for (size_t i = 0; i < _controllers.size(); ++i)
        _controllers[i]->show(i == static_cast<size_t>(controllerType()));
}

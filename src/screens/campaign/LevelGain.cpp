#include "screens/campaign/LevelGain.h"

#include "profile/common/AudioManager.h"
#include "screens/framework/OfflineDialogCtrl.h"
#include "screens/results/RoundPay.h"

namespace {
const Registered<LevelGain> registered("LevelGain");
constexpr float fillAfter = 0.6f;  // seconds
}  // namespace

void LevelGain::describe(Fields& f) {
    f("goldText", goldText)("_cupText", _cupText)("_txtExp", _txtExp)("_gradeBar", _gradeBar);
}

// There is nothing to tell when the game was closed since the level was won.
void LevelGain::tell() {
    const RoundPay& paid = RoundPay::last();
    object().show(paid.experience > 0);
    goldText->set(std::to_string(paid.gold));
    _cupText->set(std::to_string(paid.trophies));
    _txtExp->set(std::to_string(paid.experience));
    if (paid.isOffline) UI::OfflineDialogCtrl::ShowInGaming();
    if (paid.gold > 0) Audio::AudioManager::Instance().PlayAudioEffect("coins");
    if (paid.isNewGrade) Audio::AudioManager::Instance().PlayAudioEffect("grade_up");
    if (_gradeBar) _gradeBar->fill(paid.before, paid.after, fillAfter);
}

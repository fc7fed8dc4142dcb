#include "screens/campaign/LevelGain.h"

#include "profile/common/AudioManager.h"
#include "profile/economy/GoldManager.h"
#include "profile/progression/CupManager.h"
#include "profile/progression/PlayerGradeManager.h"
#include "screens/framework/OfflineDialogCtrl.h"
#include "screens/results/GradeBar.h"

using Game::PlayerGradeManager;

namespace {
const Registered<LevelGain> registered("LevelGain");
constexpr float fillAfter = 0.6f;  // seconds
}  // namespace

void LevelGain::describe(Fields& f) {
    f("goldText", goldText)("_cupText", _cupText)("_txtExp", _txtExp)("_gradeBar", _gradeBar);
}

void LevelGain::pay(const ChapterConfig::Chapter& chapter) {
    const bool isOffline = PlayerGradeManager::GetInstance().IsOffline();
    goldText->set(std::to_string(isOffline ? 0 : chapter.rewardGold));
    _cupText->set(std::to_string(isOffline ? 0 : chapter.rewardCup));
    if (isOffline) UI::OfflineDialogCtrl::ShowInGaming();
    else {
        Gold::GoldManager::getInstance().addGold(chapter.rewardGold);
        CupManager::getInstance().AddCup(chapter.rewardCup);
        Audio::AudioManager::Instance().PlayAudioEffect("coins");
    }
    payExperience();
}

void LevelGain::payExperience() {
    PlayerGradeManager& grade = PlayerGradeManager::GetInstance();
    const GradeBar::Standing before = GradeBar::Standing::now();
    const int experience = grade.GetAddExp(true);
    _txtExp->set(std::to_string(experience));
    if (!grade.IsMax() && grade.OnUpgrade(experience))
        Audio::AudioManager::Instance().PlayAudioEffect("grade_up");
    if (_gradeBar) _gradeBar->fill(before, GradeBar::Standing::now(), fillAfter);
}

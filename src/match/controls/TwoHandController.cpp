#include "match/controls/TwoHandController.h"

#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandUI.h"
#include "profile/economy/WeaponManager.h"
#include "profile/store/UserDataManager.h"

void TwoHandController::ReSet() {
    isTwoHand = UserDataManager::GetInstance().settingSaveData->controllerType == ControllerType::TwoHand;
    jumpCDTime = 0;
    if (weapon) weapon->SetControllerType();
}

void TwoHandController::TakeJump() {
    if (jumpCDTime > 0 || !playerDirection || !playerDirection->hasGround() || !canJump()) return;
    jumpCDTime = CDTime;
    playerDirection->TakeJump();
    if (twoHandUI) twoHandUI->jumpButton->SetActiveState(false);
}

void TwoHandController::TakeShield() {
    if (!playerDirection || !canShield()) return;
    playerDirection->TakeShiled();
    if (twoHandUI) twoHandUI->shieldButton->SetCDTimer(playerDirection->ShieldCDTime());
}

void TwoHandController::TakeSkill() {
    if (!weapon) return;
    weapon->arm();  // he has seen the button lit
    weapon->TakeSkill();
}

bool TwoHandController::hasWeapon() const {
    const auto* held = dynamic_cast<const Component*>(weapon.get());
    return !held || held->object().isShown();
}

void TwoHandController::TwoHandFixedUpdata(IPlayerDirection& driver) {
    --jumpCDTime;
    if (twoHandUI) twoHandUI->jumpButton->SetActiveState(driver.hasGround() && jumpActive());
    driver.ClearAbilityBarre();
}

void TwoHandController::SetSkillActiveState(bool active) {
    if (twoHandUI) twoHandUI->skillButton->SetActiveState(active);
}

void TwoHandController::SetSkillCDTimer(float seconds) {
    if (twoHandUI) twoHandUI->skillButton->SetCDTimer(seconds);
}

void TwoHandController::SetSkillCDProgress(float progress) {
    if (twoHandUI) twoHandUI->skillButton->SetCDProgress(progress);
}

void TwoHandController::SetSkillIcon(int weaponId) {
    if (!twoHandUI) return;
    twoHandUI->skillButton->SetSkillIcon(Weapon::WeaponManager::getInstance().getWeaponSprite(weaponId));
}

void TwoHandController::OnGameReset() {
    SetSkillCDTimer(0);
    SetSkillActiveState(true);
}

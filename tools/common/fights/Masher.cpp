#include "common/fights/Masher.h"

#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponBase.h"

namespace {
constexpr int betweenPresses = 8, afterOneInVain = 250;  // steps

Game::NewWeaponBase* weaponOf(const PlayerRoot& fighter) {
    return fighter.object().getBelow<Game::NewWeaponBase>(Hidden::include);
}
}  // namespace

// The weapon begins the round anew, and the button shows its first wait.
Masher::Masher(PlayerRoot& fighter) : _weapon(weaponOf(fighter)) {
    TwoHandController& buttons = TwoHandController::GetInstance();
    buttons.playerDirection = fighter.playerDirection.get();
    buttons.weapon = _weapon.get();
    giveButtons(fighter, true);
    _weapon->ResetWeapon();
}

void Masher::giveButtons(PlayerRoot& fighter, bool has) {
    fighter.playerDirection->setButtons(has);
    weaponOf(fighter)->SetControllerType();
}

void Masher::step() {
    if (!_weapon || _weapon->isDisarmed() || --_stepsToPress > 0) return;
    _stepsToPress = betweenPresses;
    SkillButton& button = *TwoHandController::GetInstance().twoHandUI->skillButton;
    const auto isLit = [&] { return button.IsActiveState() && !button.isCooling(); };
    if (!isLit()) return;
    const bool used = _weapon->isUsingSkill(), cooled = _weapon->isCooling();
    button.OnClick();
    ++_presses.lit;
    if (!isLit() || used != _weapon->isUsingSkill() || cooled != _weapon->isCooling()) return;
    ++_presses.inVain;
    _stepsToPress = afterOneInVain;
}

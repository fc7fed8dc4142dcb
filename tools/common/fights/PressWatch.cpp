#include "common/fights/PressWatch.h"

#include "common/fights/Hands.h"
#include "engine/object/Layers.h"
#include "match/controls/TwoHandButton.h"
#include "match/controls/TwoHandController.h"
#include "match/controls/TwoHandUI.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/NewWeaponBase.h"

namespace {
constexpr int atOnce = Hands::perSecond / 10, sameReason = 5 * Hands::perSecond;  // pictures

// Nobody can hit him meanwhile.
bool isDashing(const PlayerRoot& fighter) {
    return fighter.tranHead->layer() == the<Layers>().number("invicible");
}
}  // namespace

PressWatch::PressWatch(const PlayerRoot& fighter, const Game::NewWeaponBase& weapon)
    : _fighter(&fighter), _weapon(&weapon) {}

PressWatch::Seen PressWatch::look() const {
    const SkillButton& button = *TwoHandController::GetInstance().twoHandUI->skillButton;
    return {button.IsActiveState() && !button.isCooling(), _weapon->isUsingSkill(), _weapon->isCooling(),
            isDashing(*_fighter)};
}

void PressWatch::pressed() {
    if (!_weapon || _waits > 0 || _ignores > 0) return;
    _before = look();
    if (_before.isLit && !_before.dashes) _waits = atOnce;
}

void PressWatch::picture(Handling& counted) {
    if (_ignores > 0) --_ignores;
    if (_waits == 0 || !_weapon) return;
    const bool didSomething = look() != _before;
    if (!didSomething && --_waits > 0) return;
    _waits = 0;
    counted.count(Handling::litButton, didSomething);
    if (!didSomething) _ignores = sameReason;
}

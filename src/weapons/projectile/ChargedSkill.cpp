#include "weapons/projectile/ChargedSkill.h"

namespace Game {

void ChargedSkill::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_accumulateCD", _accumulateCD)("_chargeEffect", _chargeEffect)("_chargeClip", _chargeClip);
    f.operation("SetCharging", &ChargedSkill::SetCharging);
}

void ChargedSkill::step() {
    TimedSkill::step();
    if (!decides() || !_dirPlayer) return;
    const bool charges = _isStateCooling && !_isUsingSkill && _curTime <= _accumulateCD;
    if (charges != _isCharging) announce(&ChargedSkill::SetCharging, charges);
}

void ChargedSkill::SetCharging(bool charging) {
    _isCharging = charging;
    _chargeEffect->show(charging);
    if (charging) PlaySound(_chargeClip);
}

}  // namespace Game

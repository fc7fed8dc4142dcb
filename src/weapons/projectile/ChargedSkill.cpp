#include "weapons/projectile/ChargedSkill.h"

#include "match/weapons/SolidWhenFree.h"

namespace Game {

void ChargedSkill::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_accumulateCD", _accumulateCD)("_chargeEffect", _chargeEffect)("_chargeClip", _chargeClip);
    f("_collider", _collider);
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
    if (!charging) return;
    PlaySound(_chargeClip);
    _collider->setEnabled(true);
    if (auto* solid = object().get<SolidWhenFree>()) solid->pass();
}

void ChargedSkill::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    if (!active) _collider->setEnabled(false);
}

}  // namespace Game

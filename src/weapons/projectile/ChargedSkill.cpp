#include "weapons/projectile/ChargedSkill.h"

#include "engine/object/Layers.h"
#include "engine/physics/Physics.h"
#include "weapons/parts/setSolid.h"

namespace Game {

namespace {
constexpr Vec2 up(0, 1);
}

void ChargedSkill::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_accumulateCD", _accumulateCD)("_chargeEffect", _chargeEffect)("_chargeClip", _chargeClip);
    f("_collider", _collider);
    f.operation("SetCharging", &ChargedSkill::SetCharging);
}

// It is solid again before it turns in this step, as its turn ends at what it touches.
void ChargedSkill::step() {
    if (_collider->isTrigger() && !isInGround()) setSolid(object(), true);
    TimedSkill::step();
    if (!decides() || !_dirPlayer) return;
    if (_collider->isTrigger()) _wrist.pointTo(up, _isLeft);
    const bool charges = _isStateCooling && !_isUsingSkill && _curTime <= _accumulateCD;
    if (charges != _isCharging) announce(&ChargedSkill::SetCharging, charges);
}

bool ChargedSkill::isInGround() const {
    const ContactFilter ground{.useMask = true, .mask = the<Layers>().mask("map"), .triggers = false};
    return !the<Physics>().overlapping(*_collider, ground).empty();
}

void ChargedSkill::SetCharging(bool charging) {
    _isCharging = charging;
    _chargeEffect->show(charging);
    if (!charging) return;
    PlaySound(_chargeClip);
    _collider->setEnabled(true);
    setSolid(object(), false);
}

void ChargedSkill::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _collider->setTrigger(false);
    if (!active) _collider->setEnabled(false);
}

}  // namespace Game

#include "weapons/transforming/Racket.h"

#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace Game {

namespace {
const Registered<Racket> registered("Racket");
const OnlineWeapon<Racket> online("NetworkRacket");
}  // namespace

void Racket::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed)("_whirlingMass", _whirlingMass)("_afterEffect", _afterEffect);
}

void Racket::created() {
    _usualMass = _rigidbody->mass();
}

void Racket::OnSkillStep() {
    whirl(*_rigidbody, _fireDir, _speed * Clock::step);
}

void Racket::SetSkillActive(bool active) {
    const bool ends = !active && _skillEffect->isShown();
    TimedSkill::SetSkillActive(active);
    _afterEffect->show(ends);
    _rigidbody->setMass(active ? _whirlingMass : _usualMass);
    _wrist.setFree(active);  // a stiff one would press it to the floor
}

}  // namespace Game

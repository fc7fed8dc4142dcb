#include "weapons/transforming/Plunger.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<Plunger> registered("Plunger");
const OnlineWeapon<Plunger> online("NetworkPlungerB", {{"SetSkillActive", "RPCSetSkillActive"},
                                                       {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                                       {"SetSkillCD", "RPCSetSkillCD"}});
}  // namespace

void Plunger::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_speed", _speed);
}

void Plunger::OnSkillStep() {
    if (_fireDir.x != 0) _rigidbody->addOwnForce({_speed * Clock::step, 0});
}

}  // namespace Game

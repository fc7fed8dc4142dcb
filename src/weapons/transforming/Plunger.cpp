#include "weapons/transforming/Plunger.h"

#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/shove.h"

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
    if (_fireDir.x != 0) shove(*_rigidbody, _speed * Clock::step, _fireDir.x < 0);
}

}  // namespace Game

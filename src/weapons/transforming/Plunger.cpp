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
    // Only as far as it points aside: who aims up would be carried off by it.
    const float aside = std::abs(object().right().x);
    if (_fireDir.x != 0) shove(*_rigidbody, aside * _speed * Clock::step, _fireDir.x < 0);
}

}  // namespace Game

#include "weapons/transforming/DoubleEndLancer.h"

#include "engine/physics/Collider.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<DoubleEndLancer> registered("DoubleEndLancer");
const OnlineWeapon<DoubleEndLancer> online("NetworkDoubleEndLancer",
                                           {{"SetSkillActive", "RPCSkillActive"},
                                            {"SetReadyEffectActive", "RPCReadyEffectActive"}});
}  // namespace

void DoubleEndLancer::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_picture", _picture);
}

void DoubleEndLancer::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _picture->show(!active);
    for (Collider* end : object().all<Collider>()) end->setTrigger(active);
}

}  // namespace Game

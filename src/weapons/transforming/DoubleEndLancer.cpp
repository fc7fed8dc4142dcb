#include "weapons/transforming/DoubleEndLancer.h"

#include "engine/physics/Collider.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/setSolid.h"

namespace Game {

namespace {
const Registered<DoubleEndLancer> registered("DoubleEndLancer");
const OnlineWeapon<DoubleEndLancer> online("NetworkDoubleEndLancer",
                                           {{"SetSkillActive", "RPCSkillActive"},
                                            {"SetReadyEffectActive", "RPCReadyEffectActive"}});
}  // namespace

void DoubleEndLancer::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_picture", _picture)("_blade", _blade)("_skillRotateSpeed", _skillRotateSpeed);
}

void DoubleEndLancer::step() {
    TimedSkill::step();
    if (_skillEffect->isShown()) _blade->setRotation(Rotation::aboutZ(_blade->degrees() + _skillRotateSpeed));
}

void DoubleEndLancer::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _picture->show(!active);
    setSolid(object(), !active);
}

}  // namespace Game

#include "weapons/transforming/BeamSaber.h"

#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<BeamSaber> registered("BeamSaber");
const OnlineWeapon<BeamSaber> online("NetworkBeamSaber", {{"SetSkillActive", "RpcSetSkillState"},
                                                          {"SetReadyEffectActive", "RpcSkillReady"}});
}  // namespace

void BeamSaber::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_skillScale", _skillScale)("_objCDSaber", _objCDSaber)("_objSkillSaber", _objSkillSaber);
    f("_light", _light);
}

void BeamSaber::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    shine(active, _skillScale);
}

void BeamSaber::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    shine(active, 1);
}

void BeamSaber::shine(bool on, float size) {
    _objSkillSaber->show(on);
    _objCDSaber->show(!on);
    _light->setLocalScale({size, size, 1});
}

}  // namespace Game

#include "weapons/transforming/BeamSaber.h"

#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/setSolid.h"

namespace Game {

namespace {
const Registered<BeamSaber> registered("BeamSaber");
const OnlineWeapon<BeamSaber> online("NetworkBeamSaber", {{"SetSkillActive", "RpcSetSkillState"},
                                                          {"SetReadyEffectActive", "RpcSkillReady"}});
}  // namespace

void BeamSaber::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_skillScale", _skillScale)("_objCDSaber", _objCDSaber)("_objSkillSaber", _objSkillSaber);
}

void BeamSaber::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    shine(active);
    setSolid(object(), !active);
    setSize(active ? _skillScale : 1);
}

void BeamSaber::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    shine(active);
}

void BeamSaber::shine(bool on) {
    _objSkillSaber->show(on);
    _objCDSaber->show(!on);
}

}  // namespace Game

#include "weapons/transforming/Dryer.h"

#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/setSolid.h"

namespace Game {

namespace {
const Registered<Dryer> registered("Dryer");
const OnlineWeapon<Dryer> online("NetworkDryer",
                                 {{"SetSkillActive", "ActiveSkill"}, {"SetType", "RpcSetEffectActive"}});
}  // namespace

void Dryer::describe(Fields& f) {
    DrawnSkill::describe(f);
    f("_velocity", _velocity)("_angularVelocity", _angularVelocity);
    f("_skills", _skills)("_dryerObj", _dryerObj)("_throwDryer", _throwDryer);
}

void Dryer::OnInit(GamingPlayerManager* manager, int playerIndex) {
    DrawnSkill::OnInit(manager, playerIndex);
    putBeside(_throwDryer->object());
    _throwDryer->ended.add(this, [this](Vec2) {
        if (_isUsingSkill) EndSkill();
    });
}

void Dryer::OnSkillStart() {
    if (static_cast<size_t>(kind()) < _skills.size()) return;
    lastUntilEnded();  // until it touches something
    const Vec2 along = _fireDir.normalized();
    _throwDryer->OnFire(beforeWalls(object().position2() + along), along * _velocity,
                        along.x < 0 ? _angularVelocity : -_angularVelocity);
}

void Dryer::ResetWeapon() {
    _throwDryer->object().hide();
    DrawnSkill::ResetWeapon();
}

void Dryer::SetSkillActive(bool active) {
    DrawnSkill::SetSkillActive(active);
    for (size_t i = 0; i < _skills.size(); ++i) _skills[i]->show(active && static_cast<size_t>(kind()) == i);
    const bool isHeld = !active || static_cast<size_t>(kind()) < _skills.size();
    _dryerObj->show(isHeld);
    setSolid(object(), isHeld);
}

}  // namespace Game

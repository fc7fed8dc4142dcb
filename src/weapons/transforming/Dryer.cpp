#include "weapons/transforming/Dryer.h"

#include "match/fighter/PlayerRoot.h"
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
    f("_skills", _skills)("_dryerObj", _dryerObj)("_throwDryer", _throwDryer)("_cable", _cable);
}

void Dryer::OnInit(GamingPlayerManager* manager, int playerIndex) {
    DrawnSkill::OnInit(manager, playerIndex);
    putInScene(_throwDryer->object());
    _cable->stretch(*_playerRoot->tranHandLeft, _throwDryer->object());
    _throwDryer->ended.add(this, [this](Vec2) {
        if (_isUsingSkill) EndSkill();
    });
}

void Dryer::OnSkillStart() {
    if (!isThrown()) return;
    lastUntilEnded();  // until it touches something
    _throwDryer->OnFire(beforeWalls(object().position2()), _fireDir.normalized() * _velocity,
                        _angularVelocity);
}

void Dryer::ResetWeapon() {
    _throwDryer->object().hide();
    DrawnSkill::ResetWeapon();
}

void Dryer::SetSkillActive(bool active) {
    DrawnSkill::SetSkillActive(active);
    for (size_t i = 0; i < _skills.size(); ++i) _skills[i]->show(active && static_cast<size_t>(kind()) == i);
    const bool isHeld = !active || !isThrown();
    _dryerObj->show(isHeld);
    setSolid(object(), isHeld);
}

}  // namespace Game

#include "weapons/transforming/BlackGhost.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/setSolid.h"

namespace Game {

namespace {
const Registered<BlackGhost> registered("BlackGhost");
const OnlineWeapon<BlackGhost> online("Game.NetworkBlackGhost", {{"SetSkillActive", "RpcUseSkill"},
                                                                 {"SetReadyEffectActive", "RpcSkillReady"}});
}  // namespace

void BlackGhost::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_objOtherSword", _objOtherSword)("_objSword", _objSword)("_otherSwordJoint", _otherSwordJoint);
}

void BlackGhost::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    wear(*_objOtherSword, "chest/cloak");  // which changes sides when he turns
    putBeside(_otherSwordJoint->object());
    _otherSwordJoint->setConnectedBody(_playerRoot->tranHandLeft->get<Body>());
}

void BlackGhost::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _objOtherSword->show(!active);
    _objSword->show(!active);
    setSolid(object(), !active);
    Object& drawn = _otherSwordJoint->object();
    if (active) {
        drawn.setPosition(object().position());
        drawn.setRotation(object().rotation());
        drawn.get<SolidWhenFree>()->pass();
    }
    drawn.show(active);
    // It is too long to get ahead by itself when he turns round.
    _wrist.take(active ? _otherSwordJoint.get() : _joint.get(), *_playerRoot);
}

void BlackGhost::GameEndResetWeapon() {
    if (_isUsingSkill) EndSkill();
}

}  // namespace Game

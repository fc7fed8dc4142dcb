#include "weapons/classic/SpiderHand.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Haul.h"

namespace {
const Registered<SpiderHand> registered("SpiderHand");
const OnlineWeapon<SpiderHand> online("NetworkSpiderHand", {{"SetSkillActive", "RpcSkillAttack"},
                                                            {"SetReadyEffectActive", "RpcSkillReady"},
                                                            {"PlayShot", "RpcPlayAttackAudio"},
                                                            {"ShowObjCoweeb", "RpcShowObjCoweeb"}});
}  // namespace

void SpiderHand::describe(Fields& f) {
    HookWeapon::describe(f);
    f("cowTime", cowTime)("speedMain", speedMain)("_objCowweb", _objCowweb);
    f.operation("ShowObjCoweeb", &SpiderHand::ShowObjCoweeb);
}

void SpiderHand::OnInit(GamingPlayerManager* manager, int playerIndex) {
    HookWeapon::OnInit(manager, playerIndex);
    putBeside(*_objCowweb);
}

void SpiderHand::startRound() {
    HookWeapon::startRound();
    _sinceShot = -firstWait();
}

void SpiderHand::OnDisarm() {
    HookWeapon::OnDisarm();
    _second->hide();
}

void SpiderHand::ExitDisarm() {
    HookWeapon::ExitDisarm();
    _second->show();
}

void SpiderHand::step() {
    HookWeapon::step();
    if (!decides() || !_dirPlayer) return;
    if (_direction != Vec2())
        Game::drive(*_playerRoot->tranHandRight->get<Body>(), _direction.normalized() * speedMain);
    if (!_isUsingSkill) KeepShooting(true);
}

void SpiderHand::OnHooked(PlayerRoot& fighter, Object&) {
    fighter.OnPalsy(cowTime);
    announce(&SpiderHand::ShowObjCoweeb, fighter.playerIndex);
    EndSkill();
}

void SpiderHand::ShowObjCoweeb(int playerIndex) {
    const PlayerRoot* wrapped = fighterAt(playerIndex);
    if (!wrapped) return;
    _objCowweb->hide();
    _objCowweb->setParent(wrapped->tranHead);
    _objCowweb->setLocalPosition({});
    _objCowweb->setLocalRotation({});
    _objCowweb->show();
}

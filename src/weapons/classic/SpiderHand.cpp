#include "weapons/classic/SpiderHand.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/classic/SpiderSilk.h"
#include "weapons/parts/Haul.h"

#include <utility>

namespace {
const Registered<SpiderHand> registered("SpiderHand");
const OnlineWeapon<SpiderHand> online("NetworkSpiderHand", {{"SetSkillActive", "RpcSkillAttack"},
                                                            {"SetReadyEffectActive", "RpcSkillReady"},
                                                            {"PlayShot", "RpcPlayAttackAudio"},
                                                            {"ShowObjCoweeb", "RpcShowObjCoweeb"}});
}  // namespace

void SpiderHand::describe(Fields& f) {
    HookWeapon::describe(f);
    f("speedMain", speedMain)("_objCowweb", _objCowweb);
    f.operation("ShowObjCoweeb", &SpiderHand::ShowObjCoweeb);
}

void SpiderHand::OnInit(GamingPlayerManager* manager, int playerIndex) {
    HookWeapon::OnInit(manager, playerIndex);
    putBeside(*_objCowweb);
    wear(*_readyEffect, "head");
    _sinceShot = -firstWait();
}

// The short pieces keep their beat from round to round.
void SpiderHand::ResetWeapon() {
    const float sinceShot = _sinceShot;
    HookWeapon::ResetWeapon();
    _sinceShot = sinceShot;
    _castsAgain = false;
}

void SpiderHand::DestroyWeapon() {
    hook().get<SpiderSilk>()->ElectricChange();
    HookWeapon::DestroyWeapon();
}

void SpiderHand::OnDisarm() {
    HookWeapon::OnDisarm();
    _second->hide();
    hook().hide();
}

void SpiderHand::ExitDisarm() {
    HookWeapon::ExitDisarm();
    _second->show();
    hook().show(_skillEffect->isShown());
}

void SpiderHand::step() {
    if (std::exchange(_castsAgain, false)) {
        _isStateCooling = false;
        TakeSkill();
    }
    HookWeapon::step();
    if (!decides() || !_dirPlayer) return;
    if (const Vec2 way = rightHandsWay(); way != Vec2())
        Game::guide(*_playerRoot->tranHandRight->get<Body>(), way / _direction.length() * speedMain);
    if (!_isUsingSkill) KeepShooting(true);
}

void SpiderHand::TakeSkill() {
    if (_isUsingSkill) directionChosen = true;
    else HookWeapon::TakeSkill();
}

void SpiderHand::OnSkillStart() {
    directionChosen = false;
    HookWeapon::OnSkillStart();
}

Vec2 SpiderHand::ropeStart() const {
    return _playerRoot->tranHandLeft->position2();
}

void SpiderHand::OnArrived() {
    _castsAgain = directionChosen;
    comeBack();
}

void SpiderHand::OnBound(const PlayerRoot& fighter) {
    announce(&SpiderHand::ShowObjCoweeb, fighter.playerIndex);
    OnArrived();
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

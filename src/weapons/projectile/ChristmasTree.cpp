#include "weapons/projectile/ChristmasTree.h"

#include "match/fighter/BaseAbnormalState.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"

namespace {
const Registered<ChristmasTree> registered("ChristmasTree");
const OnlineWeapon<ChristmasTree> online("NetworkChristmasTree", {{"SetSkillActive", "RpcUseSkill"},
                                                                  {"SetReadyEffectActive", "RpcSkillReady"},
                                                                  {"SetSkillCD", "RpcSkillEnd"}});
constexpr Vec2 upwards{0, 2};  // units a second
constexpr float spin = 400;    // degrees a second
}  // namespace

void ChristmasTree::describe(Fields& f) {
    DrawnSkill::describe(f);
    f("_greenTime", _greenTime)("_throwTime", _throwTime)("_disarmTime", _disarmTime);
    f("_nomalDamage", _nomalDamage)("_greenDamage", _greenDamage)("_greenScale", _greenScale);
    f("_shootPower", _shootPower)("_yellowBullet", _yellowBullet)("_redBullet", _redBullet);
}

void ChristmasTree::OnInit(GamingPlayerManager* manager, int playerIndex) {
    DrawnSkill::OnInit(manager, playerIndex);
    putBeside(_yellowBullet->object());
    putBeside(_redBullet->object());
    _yellowBullet->touched.add(this, &ChristmasTree::Disarm);
}

void ChristmasTree::ResetWeapon() {
    DrawnSkill::ResetWeapon();
    _yellowBullet->HideGameObj();
    _redBullet->HideGameObj();
}

void ChristmasTree::OnSkillStart() {
    _curTime = kind() == Green ? _greenTime : _throwTime;
    if (kind() == Green) return;
    Game::ThrownBullet& thrown = kind() == Yellow ? *_yellowBullet : *_redBullet;
    thrown.OnFire(object().position2(), _fireDir.normalized() * _shootPower + upwards, spin);
}

void ChristmasTree::SetSkillActive(bool active) {
    DrawnSkill::SetSkillActive(active);
    const bool swollen = active && kind() == Green;
    const float size = swollen ? _greenScale : 1;
    setSize(size);
    _collision->DAMAGE = swollen ? _greenDamage : _nomalDamage;
}

void ChristmasTree::Disarm(Object& touched) {
    const PlayerRoot* fighter = Game::fighterOf(touched);
    if (fighter) fighter->abnormalState->EnterAbnormalState(AbnormalType::Disarm, _disarmTime);
}

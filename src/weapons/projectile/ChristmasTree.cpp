#include "weapons/projectile/ChristmasTree.h"

#include "match/fighter/CollisionWeapon.h"
#include "network/match/NetworkWeaponBase.h"

namespace {
const Registered<ChristmasTree> registered("ChristmasTree");
const OnlineWeapon<ChristmasTree> online("NetworkChristmasTree", {{"SetSkillActive", "RpcUseSkill"},
                                                                  {"SetReadyEffectActive", "RpcSkillReady"},
                                                                  {"SetSkillCD", "RpcSkillEnd"}});
constexpr float spin = 400;  // degrees a second
}  // namespace

void ChristmasTree::describe(Fields& f) {
    DrawnSkill::describe(f);
    f("_greenTime", _greenTime)("_throwTime", _throwTime);
    f("_nomalDamage", _nomalDamage)("_greenDamage", _greenDamage)("_greenScale", _greenScale);
    f("_shootPower", _shootPower)("_yellowBullet", _yellowBullet)("_redBullet", _redBullet);
}

void ChristmasTree::OnInit(GamingPlayerManager* manager, int playerIndex) {
    DrawnSkill::OnInit(manager, playerIndex);
    putInScene(_yellowBullet->object());
    putInScene(_redBullet->object());
    if (decides()) _ChristmasTreeType = drawKind();
}

void ChristmasTree::ResetWeapon() {
    const bool wasLit = showsSign();
    DrawnSkill::ResetWeapon();
    if (wasLit) SetType(kind());
    _yellowBullet->HideGameObj();
    _redBullet->HideGameObj();
}

void ChristmasTree::OnSkillStart() {
    _curTime = kind() == Green ? _greenTime : _throwTime;
    if (kind() == Green) return;
    Game::ThrownBullet& thrown = kind() == Yellow ? *_yellowBullet : *_redBullet;
    thrown.OnFire(object().position2(), _fireDir.normalized() * _shootPower, spin);
}

void ChristmasTree::OnSkillTimeOver() {
    _ChristmasTreeType = drawKind();
    EndSkill();
}

void ChristmasTree::SetSkillActive(bool active) {
    DrawnSkill::SetSkillActive(active);
    const bool swollen = active && kind() == Green;
    const float size = swollen ? _greenScale : 1;
    setSize(size);
    _collision->DAMAGE = swollen ? _greenDamage : _nomalDamage;
}

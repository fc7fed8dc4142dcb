#include "weapons/transforming/WeaponUmbrella.h"

#include "engine/physics/Physics.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/paint.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<WeaponUmbrella> registered("WeaponUmbrella");
const OnlineWeapon<WeaponUmbrella> online("NetworkUmbrella",
                                          {{"SetSkillActive", "RpcSetCoverActive"},
                                           {"SetReadyEffectActive", "RpcSetRendererCover"},
                                           {"SetSkillInActiveState", "RpcSetSkillActiveState"},
                                           {"SetSkillCD", "RpcSetSkillCDTimer"}});
}  // namespace

void WeaponUmbrellaData::describe(Fields& f) {
    f("chocpowerWeapon", chocpowerWeapon)("chocpowerTete", chocpowerTete);
    f("chocpowerMember", chocpowerMember)("chocpowerSmallMember", chocpowerSmallMember)("damage", damage);
}

void WeaponUmbrella::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_coverSpeed", _coverSpeed)("_rushSpeed", _rushSpeed)("_rushTime", _rushTime)("_lift", _lift);
    f("_objCover", _objCover)("_objClosed", _objClosed)("_cloth", _cloth);
    f("_openData", _openData)("_closeData", _closeData)("_closeClip", _closeClip);
}

void WeaponUmbrella::SetWeaponColor(Color color, int) {
    _color = paintOf(color);
}

void WeaponUmbrella::step() {
    if (!decides() || !_dirPlayer) return;
    TimedSkill::step();
    if (_isUsingSkill || _rushLeft <= 0) return;
    _rushLeft -= Clock::step;
    drift(_rushSpeed);
}

void WeaponUmbrella::OnSkillStart() {
    lastUntilEnded();  // until he closes it
    _openFor = 0;
}

void WeaponUmbrella::OnSkillStep() {
    const bool rested = _openFor >= _waitTime;
    _openFor += Clock::step;
    if (!rested && _openFor >= _waitTime) announce(&WeaponUmbrella::SetReadyEffectActive, true);
    drift(_coverSpeed);
    const Vec2 weight = the<Physics>().gravity();
    for (Body* body : _playerRoot->object().allBelow<Body>())
        body->addForce(weight * (-_lift * body->gravityScale() * body->mass()));
}

// By its speed alone: a move that is asked for would crush whoever is in between.
void WeaponUmbrella::drift(float speed) {
    _rigidbody->setVelocity(_fireDir * speed);
}

void WeaponUmbrella::OnUsedAgain() {
    if (_openFor < _waitTime) return;
    announce(&WeaponUmbrella::SetReadyEffectActive, false);
    EndSkill();
    _rushLeft = _rushTime;
}

// ---- seen by everybody

void WeaponUmbrella::SetSkillActive(bool active) {
    if (!active && _objCover->isShown()) PlaySound(_closeClip);
    TimedSkill::SetSkillActive(active);
    _objCover->show(active);
    _objClosed->show(!active);
    const WeaponUmbrellaData& blows = active ? _openData : _closeData;
    _collision->chocpowerWeapon = blows.chocpowerWeapon;
    _collision->chocpowerTete = blows.chocpowerTete;
    _collision->chocpowerMember = blows.chocpowerMember;
    _collision->chocpowerSmallMember = blows.chocpowerSmallMember;
    _collision->DAMAGE = blows.damage;
}

void WeaponUmbrella::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    for (const Ref<Sprite>& cloth : _cloth) cloth->color = active ? _color : Color();
}

}  // namespace Game

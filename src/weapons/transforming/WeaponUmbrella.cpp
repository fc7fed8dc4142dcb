#include "weapons/transforming/WeaponUmbrella.h"

#include "match/controls/TwoHandController.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/paint.h"
#include "match/weapons/SolidWhenFree.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/Haul.h"

#include <algorithm>

namespace Game {

namespace {
const Registered<WeaponUmbrella> registered("WeaponUmbrella");
const OnlineWeapon<WeaponUmbrella> online("NetworkUmbrella",
                                          {{"SetSkillActive", "RpcSetCoverActive"},
                                           {"SetReadyEffectActive", "RpcSetRendererCover"},
                                           {"SetSkillInActiveState", "RpcSetSkillActiveState"},
                                           {"SetSkillCD", "RpcSetSkillCDTimer"}});
constexpr float upright = 90;       // degrees
constexpr float lean = 165;         // degrees, for a stick that is one unit long
constexpr float quickestTurn = 20;  // degrees a step
constexpr float coverReach = 3.6f;  // units from his hand
const Color unpainted(1, 1, 1, 0);  // shows the umbrella's own cloth
}  // namespace

void WeaponUmbrellaData::describe(Fields& f) {
    f("chocpowerWeapon", chocpowerWeapon)("chocpowerTete", chocpowerTete);
    f("chocpowerMember", chocpowerMember)("chocpowerSmallMember", chocpowerSmallMember)("damage", damage);
}

void WeaponUmbrella::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_coverSpeed", _coverSpeed)("_rushSpeed", _rushSpeed)("_rushTime", _rushTime)("_openMass", _openMass);
    f("_objCover", _objCover)("_objClosed", _objClosed)("_cloth", _cloth);
    f("_openData", _openData)("_closeData", _closeData)("_closeClip", _closeClip);
    f.operation("SetRushing", &WeaponUmbrella::SetRushing);
}

void WeaponUmbrella::SetWeaponColor(Color color, int) {
    _color = paintOf(color);
    paint(_color);
}

void WeaponUmbrella::startRound() {
    if (_closedMass == 0) _closedMass = _rigidbody->mass();
    TimedSkill::startRound();
    _rushLeft = 0;
    paint(_color);
}

void WeaponUmbrella::step() {
    if (!decides() || !_dirPlayer) return;
    TimedSkill::step();
    if (_rushLeft <= 0) return;
    if (_rushLeft == _rushTime) announce(&WeaponUmbrella::SetRushing, true);
    _rushLeft -= Clock::step;
    drive(*_rigidbody, insideArena(*_playerRoot, _fireDir * _rushSpeed));
    if (_rushLeft <= 0) announce(&WeaponUmbrella::SetRushing, false);
}

void WeaponUmbrella::OnSkillStart() {
    lastUntilEnded();  // until he closes it
    _openFor = 0;
    if (link()) _rushLeft = _rushTime;
}

void WeaponUmbrella::OnSkillStep() {
    const bool rested = _openFor >= _waitTime;
    _openFor += Clock::step;
    if (!rested && _openFor >= _waitTime) announce(&WeaponUmbrella::SetReadyEffectActive, true);
    Vec2 glide = _fireDir * _coverSpeed;
    // Pressed against a wall its cover would climb it.
    glide.x = alongWalls(_rigidbody->position(), coverReach, {glide.x, 0}).x;
    drive(*_rigidbody, insideArena(*_playerRoot, glide));
    // The canopy goes ahead of him like a shield, or he would glide into the weapon of whom he means to hit.
    const float missing = wrappedDegrees(upright - lean * _fireDir.x - _rigidbody->rotation());
    _rigidbody->turnBy(std::clamp(missing, -quickestTurn, quickestTurn));
}

void WeaponUmbrella::OnUsedAgain() {
    if (_openFor < _waitTime) return;
    announce(&WeaponUmbrella::SetReadyEffectActive, false);
    EndSkill();
    if (!link()) _rushLeft = _rushTime;
}

// ---- seen by everybody

void WeaponUmbrella::SetSkillActive(bool active) {
    if (!active) PlaySound(_closeClip);
    TimedSkill::SetSkillActive(active);
    _objCover->show(active);
    _objClosed->show(!active);
    if (active) _objCover->get<SolidWhenFree>()->yield();
    _rigidbody->setMass(active ? _openMass : _closedMass);
    _wrist.setFree(active);
    const WeaponUmbrellaData& blows = active ? _openData : _closeData;
    _collision->chocpowerWeapon = blows.chocpowerWeapon;
    _collision->chocpowerTete = blows.chocpowerTete;
    _collision->chocpowerMember = blows.chocpowerMember;
    _collision->chocpowerSmallMember = blows.chocpowerSmallMember;
    _collision->DAMAGE = blows.damage;
}

void WeaponUmbrella::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    paint(active ? _color : unpainted);
}

void WeaponUmbrella::paint(Color color) {
    for (const Ref<Sprite>& cloth : _cloth) cloth->color = color;
}

void WeaponUmbrella::SetRushing(bool rushes) {
    if (hasButton()) TwoHandController::GetInstance().SetSkillActiveState(!rushes);
}

}  // namespace Game

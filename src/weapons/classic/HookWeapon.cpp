#include "weapons/classic/HookWeapon.h"

#include "engine/object/Layers.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "weapons/parts/Haul.h"

using namespace Game;

void HookWeapon::describe(Fields& f) {
    ClassicGun::describe(f);
    f("_hook", _hook)("_shoot", _shoot)("_holdTime", _holdTime);
    f("_near", _near)("_pullSpeed", _pullSpeed)("_pullForce", _pullForce);
    f("_holdsWeapons", _holdsWeapons)("_steering", _steering);
}

void HookWeapon::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicGun::OnInit(manager, playerIndex);
    putBeside(hook());
    _hook->OnInit(object().layer());
    _hook->touched.add(this, &HookWeapon::OnTouch);
}

void HookWeapon::OnSkillStart() {
    _isHolding = false;
    hook().get<Body>()->setConstraints(Freeze::none);
    hook().get<Collider>()->setTrigger(false);
    _hook->OnFire(beforeWalls(_shootPoint->position2()), _fireDir.normalized() * _shoot);
}

void HookWeapon::OnTouch(Object& touched) {
    if (!_isUsingSkill || _isHolding) return;
    PlayerRoot* fighter = fighterOf(touched);
    if (fighter && (isBodyPart(touched) || _holdsWeapons)) OnHooked(*fighter, touched);
    else if (touched.layer() == the<Layers>().number("map")) hold();
    else EndSkill();
}

void HookWeapon::hold() {
    _isHolding = true;
    _curTime = _holdTime;
    hook().get<Body>()->setConstraints(Freeze::all);
    hook().get<Collider>()->setTrigger(true);
}

void HookWeapon::OnSkillStep() {
    if (!_isHolding) return hook().get<Body>()->addForce(_direction.normalized() * _steering);
    if (toHook().length() < _near) EndSkill();
    else haul(*_playerRoot, toHook().normalized() * _pullSpeed, _pullForce);
}

void HookWeapon::SetSkillActive(bool active) {
    ClassicGun::SetSkillActive(active);
    if (!active) _hook->HideGameObj();
}

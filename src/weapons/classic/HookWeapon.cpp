#include "weapons/classic/HookWeapon.h"

#include "match/fighter/HitEffect.h"
#include "match/fighter/PlayerRoot.h"
#include "weapons/parts/Haul.h"
#include "weapons/parts/LeavesWith.h"

#include <cmath>
#include <utility>

namespace {
constexpr float stuckDrag = 100, stuckAngularDrag = 50;
constexpr float longRope = 5;    // units beyond which the weapon
constexpr float trails = 0.25f;  // is held back by this part of `speed`
}  // namespace

void HookWeapon::describe(Fields& f) {
    ClassicGun::describe(f);
    f("_hook", _hook)("shoot", shoot)("_steering", _steering);
    f("speed", speed)("_near", _near)("_holdTime", _holdTime)("_holdClip", _holdClip);
    f.operation("ShowHold", &HookWeapon::ShowHold);
}

void HookWeapon::OnInit(GamingPlayerManager* manager, int playerIndex) {
    ClassicGun::OnInit(manager, playerIndex);
    putInScene(hook());
    Game::LeavesWith::tie(hook(), _playerRoot->object());
}

void HookWeapon::OnSkillStart() {
    _isHolding = false;
    Body& body = *hook().get<Body>();
    body.setDrag(0);
    body.setAngularDrag(1);
    _hook->OnFire(beforeWalls(_shootPoint->position2()), power * shoot);
}

bool HookWeapon::givesHold(const Object& touched) {
    return touched.hasTag("mur") || touched.hasTag("sol") || touched.hasTag("rebond");
}

void HookWeapon::hold() {
    _curTime = _holdTime;
    if (std::exchange(_isHolding, true)) return;
    Body& body = *hook().get<Body>();
    body.setDrag(stuckDrag);
    body.setAngularDrag(stuckAngularDrag);
    announce(&HookWeapon::ShowHold, hook().position2());
}

void HookWeapon::ShowHold(Vec2 at) {
    PlayCollisionEffect(*_playerRoot, PlayerRootEffectType::bombEffect, at);
    PlaySound(_holdClip);
}

void HookWeapon::OnSkillStep() {
    if (!_isHolding) return hook().get<Body>()->addForce(_direction.normalized() * _steering);
    if (Distance() < _near) OnArrived();
    else pull();
}

float HookWeapon::pullSpeed() const {
    return std::log(Distance()) * speed;
}

void HookWeapon::pull() {
    Body& hand = *_playerRoot->tranHandLeft->get<Body>();
    const Vec2 way = (hook().position2() - hand.position()).normalized();
    Game::drive(hand, way * pullSpeed());
    if (Distance() > longRope) Game::drive(*_rigidbody, way * (-speed * trails));
}

void HookWeapon::SetSkillActive(bool active) {
    ClassicGun::SetSkillActive(active);
    if (!active) _hook->HideGameObj();
}

#include "weapons/classic/Arc.h"

#include "match/fighter/Elbow.h"
#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

using namespace Game;

namespace {
const Registered<Arc> registered("Arc");
const OnlineWeapon<Arc> online("NetworkArc", {{"SetSkillActive", "RpcSkillActive"},
                                              {"SetReadyEffectActive", "RpcSkillReady"},
                                              {"PlayShot", "RpcAttack"}});
constexpr float recoil = 0.6f;        // seconds until he draws again
constexpr float creaksBefore = 0.3f;  // seconds before a shot
constexpr AngleLimits rigid{-1, 1};
}  // namespace

void Arc::describe(Fields& f) {
    ClassicGun::describe(f);
    f("_drawForce", _drawForce)("_string", _string);
    f("_objSkill", _objSkill)("_onHead", _onHead)("PowerAbility", PowerAbility);
    f.operation("PlayDraw", &Arc::PlayDraw);
}

void Arc::OnInit(GamingPlayerManager* manager, int playerIndex) {
    Shooting::OnInit(manager, playerIndex);
    _elbow = _playerRoot->tranHandLeft->get<HingeJoint>();
    _ownLimits = _elbow->limits();
    _elbow->object().get<Elbow>()->setEnabled(false);
    _elbow->setLimits(rigid);
}

void Arc::DestroyWeapon() {
    if (_elbow) {
        _elbow->setLimits(_ownLimits);
        _elbow->object().get<Elbow>()->setEnabled(true);
    }
    Shooting::DestroyWeapon();
}

void Arc::step() {
    ClassicGun::step();
    if (!decides() || !_dirPlayer) return;
    const bool aims = _direction != Vec2();
    if (aims && _sinceShot > recoil) drawString();
    KeepShooting(aims);
    if (aims && std::abs(_attackTime - creaksBefore - _sinceShot) < Clock::step / 2) announce(&Arc::PlayDraw);
}

void Arc::drawString() {
    Body& hand = *_playerRoot->tranHandRight->get<Body>();
    hand.addForce((_string->position2() - hand.position()) * _drawForce);
}

void Arc::OnSkillStart() {
    const PlayerRoot& rival = nearestEnemy();
    DelayedStrike* apple = _apples.TryGetBulletByPool(*this, _objSkill.get());
    if (apple) apple->OnFire(rival.tranHead->position2() + _onHead);
}

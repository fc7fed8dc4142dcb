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
constexpr float drawForce = 100;      // newton
constexpr AngleLimits rigid{-1, 1};
constexpr Vec2 onHead{0, 0.65f};  // from the middle of a head, in units
}  // namespace

void Arc::describe(Fields& f) {
    Shooting::describe(f);
    f("_objSkill", _objSkill)("PowerAbility", PowerAbility);
    f.operation("PlayDraw", &Arc::PlayDraw);
}

void Arc::OnInit(GamingPlayerManager* manager, int playerIndex) {
    Shooting::OnInit(manager, playerIndex);
    _elbow = _playerRoot->tranHandLeft->get<HingeJoint>();
    _ownLimits = _elbow->limits();
    _elbow->object().get<Elbow>()->setEnabled(false);
    _elbow->setLimits(rigid);
}

// Over the network a later round begins with a whole cool-down.
void Arc::ResetWeapon() {
    Shooting::ResetWeapon();
    if (!link()) return;
    _stickWaits = false;
    _curTime = _stateCD;
    SetSkillCD(_stateCD);
}

void Arc::DestroyWeapon() {
    if (_elbow) {
        _elbow->setLimits(_ownLimits);
        _elbow->object().get<Elbow>()->setEnabled(true);
    }
    Shooting::DestroyWeapon();
}

void Arc::step() {
    Shooting::step();
    if (!decides() || !_dirPlayer) return;
    const bool aims = _direction != Vec2();
    if (aims && _sinceShot > recoil) drawString();
    KeepShooting(aims);
    if (aims && std::abs(_attackTime - creaksBefore - _sinceShot) < Clock::step / 2) announce(&Arc::PlayDraw);
}

void Arc::drawString() {
    const Vec2 aim = _direction.normalized(), raised = aim + Vec2(0, 0.4f);
    _playerRoot->transLeftBras->get<Body>()->addForce((Vec2(0, 0.2f) - aim) * drawForce);
    _playerRoot->tranHandRight->get<Body>()->addForce(raised * (drawForce / 3));
    _playerRoot->transRightBras->get<Body>()->addForce(raised * (drawForce / 4));
}

void Arc::OnSkillStart() {
    const PlayerRoot& rival = nearestEnemy();
    DelayedStrike* apple = _apples.TryGetBulletByPool(*this, _objSkill.get());
    if (apple) apple->OnFire(rival.tranHead->position2() + onHead);
}

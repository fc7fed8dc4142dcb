#include "weapons/classic/Arc.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"

using namespace Game;

namespace {
const Registered<Arc> registered("Arc");
const OnlineWeapon<Arc> online("NetworkArc", {{"SetSkillActive", "RpcSkillActive"},
                                              {"SetReadyEffectActive", "RpcSkillReady"},
                                              {"PlayShot", "RpcAttack"}});
constexpr float recoil = 0.6f;  // seconds until he draws again
}  // namespace

void Arc::describe(Fields& f) {
    ClassicGun::describe(f);
    f("_drawForce", _drawForce)("_string", _string);
    f("_objSkill", _objSkill)("_onHead", _onHead);
}

void Arc::step() {
    ClassicGun::step();
    if (!decides() || !_dirPlayer) return;
    const bool aims = _direction != Vec2();
    if (aims && _sinceShot > recoil) drawString();
    KeepShooting(aims);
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

#include "weapons/projectile/JugglingStickBullet.h"

#include "engine/physics/Body.h"
#include "network/match/Twin.h"

namespace {
const Registered<JugglingStickBullet> registered("JugglingStickBullet");
const Online<JugglingStickBullet> online("NetworkJugglingStickBullet",
                                         {{"OnFire", "RPCOnFire"}, {"HideGameObject", "RPCHideGameObj"}});
constexpr float caughtWithin = 0.3f, lostBeyond = 30;  // units
}  // namespace

void JugglingStickBullet::describe(Fields& f) {
    ThrownBullet::describe(f);
    f("_backTime", _backTime)("_backSpeed", _backSpeed);
}

void JugglingStickBullet::OnThrow(const Object& from, Object& to, Vec2 speed, float spin) {
    _endPos = &to;
    _curBackTime = _backTime;
    OnFire(from.position2(), speed, spin);
}

void JugglingStickBullet::step() {
    ThrownBullet::step();
    if (!isFlying() || !decides() || !_endPos) return;
    _curBackTime -= Clock::step;
    if (_curBackTime >= 0) return;
    const Vec2 way = _endPos->position2() - object().position2();
    if (way.length() < caughtWithin || way.length() > lostBeyond) return HideGameObj();
    object().get<Body>()->setVelocity(way.normalized() * _backSpeed);
}

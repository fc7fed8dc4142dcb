#include "weapons/thrown/BulletPoliwrath.h"

#include "network/match/Twin.h"
#include "weapons/parts/Ground.h"

namespace Game {

namespace {
const Registered<BulletPoliwrath> registered("BulletPoliwrath");
const Online<BulletPoliwrath> online("NetworkBulletPoliwrath");
}  // namespace

void BulletPoliwrath::describe(Fields& f) {
    BulletUltra::describe(f);
    f("_offesty", _offesty)("_moveTime", _moveTime)("_aimTime", _aimTime)("_leaveTime", _leaveTime);
    f("_recoil", _recoil)("_bullet", _bullet)("_firePoint", _firePoint);
}

Vec2 BulletPoliwrath::OnCome(const Release& release) {
    _targetPos = release.positon;
    const Vec2 above = _targetPos + Vec2(0, _offesty);
    Travel(above, _scaleTime, [this] { OnCompleteScale(); });
    return above;
}

void BulletPoliwrath::OnCompleteScale() {
    Travel(groundBelow(_targetPos), _moveTime, [this] { ActFor(pause(_aimTime)); });
}

void BulletPoliwrath::OnActed() {
    _bullet->OnFire(_firePoint->position2(), {side(), 0}, *this);
    body().setVelocity({-side() * _recoil, _recoil / 2});
}

void BulletPoliwrath::HideWeapon() {
    if (IsGameObjectDirty()) Wait(pause(_leaveTime), [this] { Leave(); });
}

// The end of a round may have cut its last shot short.
void BulletPoliwrath::SetAppearance(Vec2 positon, float side) {
    _bullet->object().hide();
    BulletUltra::SetAppearance(positon, side);
    GiveWay();
}

}  // namespace Game

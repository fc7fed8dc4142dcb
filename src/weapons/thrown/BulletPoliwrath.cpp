#include "weapons/thrown/BulletPoliwrath.h"

#include "network/match/Twin.h"

#include <limits>

namespace Game {

namespace {
const Registered<BulletPoliwrath> registered("BulletPoliwrath");
const Online<BulletPoliwrath> online("NetworkBulletPoliwrath");
}  // namespace

void BulletPoliwrath::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_offesty", _offesty)("_moveTime", _moveTime)("_leaveTime", _leaveTime)("_recoil", _recoil);
    f("_bullet", _bullet)("_firePoint", _firePoint);
}

Vec2 BulletPoliwrath::OnCome(Vec2 positon) {
    Travel(positon, _moveTime);
    return positon + Vec2(0, _offesty);
}

// The end of a round may have cut its last shot short.
void BulletPoliwrath::SetAppearance(Vec2 positon, float side) {
    _bullet->object().hide();
    BulletPokemon::SetAppearance(positon, side);
}

void BulletPoliwrath::OnActed() {
    Leave(std::numeric_limits<float>::infinity());
    _bullet->OnFire(_firePoint->position2(), {side(), 0}, *this);
    body().setVelocity({-side() * _recoil, _recoil / 2});
}

}  // namespace Game

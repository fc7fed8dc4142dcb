#include "weapons/thrown/BulletCharizard.h"

#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletCharizard> registered("BulletCharizard");
const Online<BulletCharizard> online("NetworkBulletCharizard", {{"SetSkillActive", "RPCPlayEffect"}});
}  // namespace

void BulletCharizard::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_moveToSpeed", _moveToSpeed)("_returnSpeed", _returnSpeed)("_halt", _halt)("_beyond", _beyond);
}

Vec2 BulletCharizard::OnCome(Vec2 positon) {
    const Vec2 halt = positon + Vec2(-side() * _halt.x, _halt.y);
    const Vec2 start(side() > 0 ? View().min.x - _beyond : View().max.x + _beyond, halt.y);
    Travel(halt, distance(start, halt) / _moveToSpeed);
    return start;
}

void BulletCharizard::OnActed() {
    announce(&BulletCharizard::SetSkillActive, false);
    const Vec2 here = object().position2();
    const Vec2 end(side() > 0 ? View().max.x + _beyond : View().min.x - _beyond, here.y);
    Leave(0);
    Travel(end, distance(here, end) / _returnSpeed);
}

}  // namespace Game

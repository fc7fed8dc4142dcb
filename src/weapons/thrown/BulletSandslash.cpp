#include "weapons/thrown/BulletSandslash.h"

#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletSandslash> registered("BulletSandslash");
const Online<BulletSandslash> online("NetworkBulletSandslash");
constexpr float slant = 45;  // degrees
}  // namespace

void BulletSandslash::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_digTime", _digTime)("_depth", _depth);
}

Vec2 BulletSandslash::OnCome(Vec2 positon) {
    Travel(positon, _digTime);
    return positon - Vec2(side() * _depth, _depth);
}

void BulletSandslash::SetAppearance(Vec2 positon, float side) {
    BulletPokemon::SetAppearance(positon, side);
    _look->setDegrees(side * slant);
}

void BulletSandslash::SetSkillActive(bool active) {
    BulletPokemon::SetSkillActive(active);
    _look->setDegrees(0);
}

}  // namespace Game

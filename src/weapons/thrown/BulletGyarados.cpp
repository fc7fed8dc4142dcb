#include "weapons/thrown/BulletGyarados.h"

#include "network/match/Twin.h"
#include "weapons/parts/Ground.h"

namespace Game {

namespace {
const Registered<BulletGyarados> registered("BulletGyarados");
const Online<BulletGyarados> online("NetworkBulletGyarados");
constexpr float headHeight = 1.2f;  // units
}  // namespace

void BulletGyarados::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_movespeed", _movespeed)("_head", _head)("_neck", _neck)("_reach", _reach);
}

Vec2 BulletGyarados::OnCome(Vec2 positon) {
    return BulletPokemon::OnCome(groundBelow(positon));
}

void BulletGyarados::SetAppearance(Vec2 positon, float side) {
    BulletPokemon::SetAppearance(positon, side);
    stretch(0);
}

void BulletGyarados::step() {
    if (_skillEffect->isShown()) stretch(_length + _movespeed * Clock::step);
    BulletPokemon::step();
}

void BulletGyarados::stretch(float length) {
    _length = length;
    _head->setLocalPosition({0, length});
    _neck->size.y = length;
    _neck->object().setLocalPosition({0, length / 2});
    _reach->setBoxSize({_reach->boxSize().x, length + headHeight});
    _reach->setOffset({0, (length + headHeight) / 2});
}

}  // namespace Game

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
    f("_movespeed", _movespeed)("_offestY", _offestY)("_head", _head)("_neck", _neck)("_reach", _reach);
}

void BulletGyarados::SetAppearance(Vec2 positon, float side) {
    const Vec2 ground = groundBelow(positon);
    BulletPokemon::SetAppearance(ground, side);
    stretch(positon.y - _offestY - ground.y);
}

void BulletGyarados::step() {
    if (_skillEffect->isShown()) stretch(_length + _movespeed * Clock::step);
    BulletPokemon::step();
}

void BulletGyarados::stretch(float length) {
    _length = length;
    const float own = length / object().localScale().y;
    _reach->object().show(own > 0);
    if (own <= 0) return;
    _head->setLocalPosition({0, own});
    _neck->size.y = own;
    _neck->object().setLocalPosition({0, own / 2});
    _reach->setBoxSize({_reach->boxSize().x, own + headHeight});
    _reach->setOffset({0, (own + headHeight) / 2});
}

}  // namespace Game

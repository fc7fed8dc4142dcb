#include "weapons/thrown/BulletArticuno.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerDirection.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

#include <algorithm>

namespace Game {

namespace {

const Registered<BulletArticuno> registered("BulletArticuno");
const Online<BulletArticuno> online("NetworkBulletArticuno", {{"SetSkillActive", "RpcHideEffect"},
                                                              {"ShowIce", "FrozenEnemy"},
                                                              {"RpcHideGameobject", "RpcHidegameobject"}});

// Answers whether the time is over now.
bool isOver(float& left) {
    if (left <= 0) return false;
    left = std::max(0.0f, left - Clock::step);
    return left == 0;
}

}  // namespace

void BulletArticuno::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_flyTime", _flyTime)("_offestY", _offestY)("_beyond", _beyond)("_damage", _damage);
    f("_slowDownTime", _slowDownTime)("_frozenTime", _frozenTime)("_slowDownVlaue", _slowDownVlaue);
    f("_oldSpeedValue", _oldSpeedValue)("_froimgs", _froimgs);
    f.operation("ShowIce", &BulletArticuno::ShowIce);
}

// ---- the rules

Vec2 BulletArticuno::OnCome(Vec2) {
    _tempslowDownTime = _tempfrozenTime = 0;
    const float left = View().min.x - _beyond, right = View().max.x + _beyond;
    const float height = View().center().y - _offestY;
    Travel({side() > 0 ? right : left, height}, _flyTime);
    return {side() > 0 ? left : right, height};
}

void BulletArticuno::triggerEnter(Collider& other) {
    PlayerRoot* fighter = decides() ? struckFighter(other.object()) : nullptr;
    if (!fighter) return;
    if (std::find(_enemy.begin(), _enemy.end(), fighter) != _enemy.end()) return;
    _enemy.emplace_back(fighter);
    for (const Ref<PlayerRoot>& slowed : _enemy)
        if (slowed) slowed->playerDirection->speed = _slowDownVlaue;
    _tempslowDownTime = _slowDownTime;
}

void BulletArticuno::OnStep() {
    if (isOver(_tempslowDownTime)) FrozenEnemy();
    if (isOver(_tempfrozenTime)) {
        Thaw();
        announce(&BulletArticuno::ShowIce, 0);
    }
    followFrozen();
}

void BulletArticuno::FrozenEnemy() {
    for (const Ref<PlayerRoot>& frozen : _enemy) {
        if (!frozen) continue;
        frozen->playerDirection->speed = 0;
        if (damageCounts()) frozen->OnPalsy(_frozenTime);
        hurtFighter(*frozen->tranBodyUpper, _damage);
    }
    _tempfrozenTime = _frozenTime;
    followFrozen();
    announce(&BulletArticuno::ShowIce, static_cast<int>(_enemy.size()));
}

void BulletArticuno::followFrozen() {
    for (size_t i = 0; i < std::min(_froimgs.size(), _enemy.size()); ++i)
        if (_enemy[i]) _froimgs[i]->setPosition(_enemy[i]->tranBodyUpper->position2());
}

void BulletArticuno::Thaw() {
    for (const Ref<PlayerRoot>& thawed : _enemy)
        if (thawed) thawed->playerDirection->speed = _oldSpeedValue;
    _enemy.clear();
}

// ---- what everybody sees

void BulletArticuno::SetAppearance(Vec2 positon, float side) {
    BulletPokemon::SetAppearance(positon, side);
    ShowIce(0);
    _look->show();
}

// It has left the view; only the ice is still there.
void BulletArticuno::SetSkillActive(bool active) {
    BulletPokemon::SetSkillActive(active);
    _look->hide();
}

void BulletArticuno::ShowIce(int count) {
    for (size_t i = 0; i < _froimgs.size(); ++i) _froimgs[i]->show(static_cast<int>(i) < count);
}

}  // namespace Game

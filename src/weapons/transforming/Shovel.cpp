#include "weapons/transforming/Shovel.h"

#include "match/fighter/PlayerRoot.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/parts/LeavesWith.h"
#include "weapons/parts/shove.h"

namespace Game {

namespace {
const Registered<Shovel> registered("Shovel");
const OnlineWeapon<Shovel> online("NetworkShovel");
constexpr float nearFloor = 4.5f;  // units, as high as he reaches; the wave of sand stands on it
constexpr float halfWidth = 1.4f;  // of that wave, which goes on from its place
}  // namespace

void Shovel::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_throwSpeed", _throwSpeed);
    f("_sp", _sp)("_skillSprite", _skillSprite)("_nomalSprite", _nomalSprite);
}

void Shovel::OnInit(GamingPlayerManager* manager, int playerIndex) {
    TimedSkill::OnInit(manager, playerIndex);
    putInScene(*_skillEffect);  // so that it stays where it was thrown up
    LeavesWith::tie(*_skillEffect, _playerRoot->object());
}

void Shovel::OnSkillStart() {
    shove(*_rigidbody, _throwSpeed, _isLeft);
}

void Shovel::SetSkillActive(bool active) {
    if (active) {
        _skillEffect->setPosition(placeOfSand());
        _skillEffect->setRotation({});
        _skillEffect->setLocalScale({_isLeft ? -1.0f : 1.0f, 1, 1});
    }
    TimedSkill::SetSkillActive(active);
}

// As far from him as the blade, but always before him: his arm goes round while he walks.
Vec2 Shovel::placeOfSand() const {
    const Vec2 blade = _firePoint->position2(), halfHeap(_isLeft ? -halfWidth : halfWidth, 0);
    const float chest = _playerRoot->tranBodyUpper->position2().x, away = std::abs(blade.x - chest);
    const Vec2 middle = Vec2(_isLeft ? chest - away : chest + away, blade.y) + halfHeap;
    const Vec2 onFloor = roomToLie(beforeWalls(middle), 2 * halfWidth);
    return (middle.y - onFloor.y < nearFloor ? onFloor : middle) - halfHeap;
}

void Shovel::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    _sp->picture = active ? _skillSprite : _nomalSprite;
}

}  // namespace Game

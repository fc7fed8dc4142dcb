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
        const Vec2 tip = _firePoint->position2(), floor = groundBelow(tip);
        _skillEffect->setPosition(tip.y - floor.y < nearFloor ? floor : tip);
        _skillEffect->setRotation({});
        _skillEffect->setLocalScale({_isLeft ? -1.0f : 1.0f, 1, 1});
    }
    TimedSkill::SetSkillActive(active);
}

void Shovel::SetReadyEffectActive(bool active) {
    TimedSkill::SetReadyEffectActive(active);
    _sp->picture = active ? _skillSprite : _nomalSprite;
}

}  // namespace Game

#include "weapons/transforming/BaseBallBat.h"

#include "match/fighter/CollisionWeapon.h"
#include "network/match/NetworkWeaponBase.h"

namespace Game {

namespace {
const Registered<BaseBallBat> registered("BaseBallBat");
const OnlineWeapon<BaseBallBat> online("NetworkBaseBallBat");
}  // namespace

void BaseBallBat::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_skillDamage", _skillDamage)("_nomalDamage", _nomalDamage);
    f("_skillSprite", _skillSprite)("_nomalSprite", _nomalSprite)("_sp", _sp);
}

void BaseBallBat::SetSkillActive(bool active) {
    TimedSkill::SetSkillActive(active);
    _sp->picture = active ? _skillSprite : _nomalSprite;
    _collision->DAMAGE = active ? _skillDamage : _nomalDamage;
}

}  // namespace Game

#include "match/weapons/WeaponTiggerBullet.h"

#include "engine/physics/Collider.h"
#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"

namespace {
const Registered<Game::WeaponTiggerBullet> registered("WeaponTiggerBullet");
const Registered<BlueSkillTrigger> registeredBlue("BlueSkillTrigger");
}  // namespace

void Game::WeaponTiggerBullet::describe(Fields& f) {
    f("_damage", _damage)("_triggerTime", _triggerTime);
}

void Game::WeaponTiggerBullet::triggerEnter(Collider& other) {
    const double now = the<Clock>().seconds();
    if (!decides() || now <= _curTriggerTime) return;
    const Object& touched = other.object();
    if (hurtPart(touched, _damage)) _curTriggerTime = now + static_cast<double>(_triggerTime);
    else if (isBodyPart(touched)) return;
    OnTouch(touched);
}

void BlueSkillTrigger::OnTouch(const Object& touched) {
    PlayerRoot* fighter = Game::reachedFighter(touched);
    if (fighter && Game::damageCounts()) fighter->OnPalsy(_triggerTime);
}

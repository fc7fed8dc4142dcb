#include "weapons/thrown/BulletPikachu.h"

#include "engine/physics/Collider.h"
#include "engine/sound/Sounds.h"
#include "match/fighter/CollisionWeapon.h"
#include "match/fighter/PlayerRoot.h"
#include "match/state/GameManager.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace Game {

namespace {
const Registered<BulletPikachu> registered("BulletPikachu");
const Online<BulletPikachu> online("NetworkBulletPikachu");
}  // namespace

void BulletPikachu::describe(Fields& f) {
    BulletPokemon::describe(f);
    f("_damage", _damage)("_palsyTime", _palsyTime)("_triggerTime", _triggerTime)("_clipFire", _clipFire);
    f.operation("PlaySting", &BulletPikachu::PlaySting);
}

void BulletPikachu::triggerEnter(Collider& other) {
    if (!decides() || GameManager::Instance()->isNotHurtSetting || _curTriggerTime >= 0) return;
    const Object& part = other.object();
    if (CollisionWeapon::zoneDamage(part, 1) <= 0) return;
    _curTriggerTime = _triggerTime;
    if (!hurtPart(part, _damage)) return;
    fighterOf(part)->OnPalsy(_palsyTime);
    announce(&BulletPikachu::PlaySting);
}

void BulletPikachu::PlaySting() {
    the<Sounds>().play(_clipFire, object().position2());
}

}  // namespace Game

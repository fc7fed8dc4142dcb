#include "weapons/projectile/NuclearFuelCask.h"

#include "match/weapons/WeaponHit.h"
#include "network/match/NetworkWeaponBase.h"
#include "weapons/parts/Ground.h"
#include "weapons/projectile/VomenEffect.h"

namespace Game {

namespace {
const Registered<NuclearFuelCask> registered("NuclearFuelCask");
const OnlineWeapon<NuclearFuelCask> online("NetworkNuclearFuelCask",
                                           {{"SetSkillActive", "RPCSetSkillActive"},
                                            {"SetReadyEffectActive", "RPCSetReadyEffectActive"},
                                            {"SetSkillCD", "RPCSetSkillCD"}});
}  // namespace

void NuclearFuelCask::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_bigHeadTime", _bigHeadTime)("_effectDamage", _effectDamage)("_dropInterval", _dropInterval);
    f("_dropSpeed", _dropSpeed)("_spray", _spray)("_apart", _apart)("_dropEffect", _dropEffect);
    f("_venomEffect", _venomEffect);
}

void NuclearFuelCask::OnSkillStep() {
    if (_drops.due(_dropInterval)) Drop();
}

void NuclearFuelCask::OnSkillTimeOver() {
    _allVenom.hide();
    EndSkill();
}

void NuclearFuelCask::Drop() {
    ThrownBullet* drop = _dropPool.TryGetBulletByPool(*this, _dropEffect.get());
    if (!drop) return;
    if (!drop->touched.hasListeners()) {
        drop->touched.add(this, &NuclearFuelCask::OnDrop);
        drop->ended.add(this, &NuclearFuelCask::CreateVenomEffect);
    }
    const Vec2 way = fireAxis().rotated(the<Random>().range(-_spray, _spray));
    drop->OnFire(firePlace(), way * _dropSpeed);
}

void NuclearFuelCask::OnDrop(Object& touched) {
    if (hurtFighter(touched, _effectDamage)) VomenEffect::swell(touched, _bigHeadTime);
}

// Drops that end on somebody's head leave one at his feet.
void NuclearFuelCask::CreateVenomEffect(Vec2 place) {
    const Vec2 ground = groundBelow(place);
    const auto isNear = [&](const DelayedStrike& puddle) {
        return distance(puddle.object().position2(), ground) < _apart;
    };
    if (!_isUsingSkill || _allVenom.any(isNear)) return;
    if (DelayedStrike* puddle = _allVenom.TryGetBulletByPool(*this, _venomEffect.get()))
        puddle->OnFire(ground);
}

}  // namespace Game

#include "weapons/projectile/NuclearFuelCask.h"

#include "match/fighter/AbnormalState.h"
#include "match/fighter/PlayerRoot.h"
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
constexpr float puddleWidth = 1.7f;  // units
}  // namespace

void NuclearFuelCask::describe(Fields& f) {
    TimedSkill::describe(f);
    f("_bigHeadTime", _bigHeadTime)("_effectDamage", _effectDamage)("_dropInterval", _dropInterval);
    f("_dropSpeed", _dropSpeed)("_spray", _spray)("_apart", _apart)("_dropEffect", _dropEffect);
    f("_venomEffect", _venomEffect)("_daisy", _daisies.original);
    f.operation("GrowDaisy", &NuclearFuelCask::GrowDaisy);
}

void NuclearFuelCask::undoSkill() {
    _allEnemy.clear();
    _daisies.takeBack();
}

void NuclearFuelCask::OnSkillStep() {
    if (_drops.due(_dropInterval)) Drop();
}

void NuclearFuelCask::OnSkillTimeOver() {
    _allVenom.hide();
    EndSkill();
}

void NuclearFuelCask::Drop() {
    WallFailCollision* drop = _dropPool.TryGetBulletByPool(*this, _dropEffect.get());
    if (!drop) return;
    if (!drop->touched.hasListeners()) {
        drop->touched.add(this, &NuclearFuelCask::VomenEnemy);
        drop->landed.add(this, &NuclearFuelCask::CreateVenomEffect);
    }
    const Vec2 way = fireAxis().rotated(the<Random>().range(-_spray, _spray));
    drop->OnFire(firePlace(), way * _dropSpeed);
}

void NuclearFuelCask::VomenEnemy(Object& touched) {
    const PlayerRoot* enemy = struckFighter(touched);
    if (!enemy) return;
    AbnormalState& states = *enemy->object().get<AbnormalState>();
    if (!states.isActive(AbnormalType::BigHead)) {
        states.EnterAbnormalState(AbnormalType::BigHead, _bigHeadTime);
        announce(&NuclearFuelCask::GrowDaisy, enemy->playerIndex);
    }
    const double now = the<Clock>().seconds();
    if (std::exchange(_allEnemy[enemy], now + static_cast<double>(_bigHeadTime)) <= now)
        takeHealth(*enemy, _effectDamage);
}

void NuclearFuelCask::GrowDaisy(int fighter) {
    if (const PlayerRoot* wet = fighterAt(fighter)) _daisies.give(*wet->tranHead);
}

void NuclearFuelCask::CreateVenomEffect(Vec2 drop) {
    const Vec2 place = roomToLie(drop, puddleWidth);
    const auto isNear = [&](const DelayedStrike& puddle) {
        return distance(puddle.object().position2(), place) < _apart;
    };
    if (!_isUsingSkill || _allVenom.any(isNear)) return;
    DelayedStrike* puddle = _allVenom.TryGetBulletByPool(*this, _venomEffect.get());
    if (!puddle) return;
    VomenEffect& wet = *puddle->object().getBelow<VomenEffect>(Hidden::include);
    if (!wet.touched.hasListeners()) wet.touched.add(this, &NuclearFuelCask::VomenEnemy);
    puddle->OnFire(place);
}

}  // namespace Game

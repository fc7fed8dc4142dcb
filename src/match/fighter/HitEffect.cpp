#include "match/fighter/HitEffect.h"

#include "match/effects/RepeatedEffect.h"
#include "match/fighter/PlayerRoot.h"

Object* hitEffectOf(const PlayerRoot& fighter, PlayerRootEffectType type) {
    return (type == PlayerRootEffectType::bombEffect ? fighter.bombEff : fighter.weaponEff).get();
}

void PlayCollisionEffect(const PlayerRoot& fighter, PlayerRootEffectType type, Vec2 point) {
    if (Object* effect = hitEffectOf(fighter, type)) showAnew(*effect, point);
}

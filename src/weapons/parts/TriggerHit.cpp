#include "weapons/parts/TriggerHit.h"

#include "engine/physics/Collider.h"
#include "match/weapons/WeaponHit.h"

namespace Game {

void TriggerHit::describe(Fields& f) {
    _power.describe(f);
    f("_harmlessAfter", _harmlessAfter)("_passesShields", _passesShields);
}

void TriggerHit::enabled() {
    _struck.clear();
    _shownAt = the<Clock>().seconds();
}

bool TriggerHit::isHarmless() const {
    return _harmlessAfter > 0 && the<Clock>().seconds() >= _shownAt + static_cast<double>(_harmlessAfter);
}

void TriggerHit::triggerEnter(Collider& other) {
    touch(other.object());
    const bool isWeapon = other.object().hasTag("arme") && !other.isTrigger() && other.body();
    if (isWeapon && !isHarmless()) _power.knock(*other.body(), object());
}

PlayerRoot* TriggerHit::victimOf(const Object& part) const {
    if (!isBodyPart(part)) return nullptr;
    return _passesShields ? fighterOf(part) : reachedFighter(part);
}

void TriggerHit::touch(const Object& part) {
    PlayerRoot* fighter = isHarmless() ? nullptr : victimOf(part);
    if (!fighter || !takesTurn(*fighter)) return;
    _power.strike(*fighter, part, object());
    hit(*fighter);
}

}  // namespace Game

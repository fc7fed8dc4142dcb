#include "weapons/projectile/AmethystWandBullet.h"

#include "match/fighter/PlayerRoot.h"
#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace {
const Registered<AmethystWandBullet> registered("AmethystWandBullet");
const Online<AmethystWandBullet> online("NetworkAmethystWandBullet",
                                        {{"PlayExplosion", "NetworkAmethystWand::HideBullet"}},
                                        Moved::everywhere);
}  // namespace

void AmethystWandBullet::describe(Fields& f) {
    StraightBullet::describe(f);
    f("_bulletEffect", _bulletEffect)("_stuckEffect", _stuckEffect);
    f.operation("PlayExplosion", &AmethystWandBullet::PlayExplosion);
}

void AmethystWandBullet::step() {
    StraightBullet::step();
    if (_isStuck) object().get<Body>()->setVelocity({});
}

bool AmethystWandBullet::OnTouch(const Object& touched) {
    if (!_isStuck) announce(&AmethystWandBullet::PlayExplosion, object().position2());
    if (PlayerRoot* bearer = Game::reachedFighter(touched); bearer && touched.hasTag("arme"))
        metWeapon(*bearer);
    PlayerRoot* fighter = Game::struckFighter(touched);
    if (fighter) metFighter(*fighter);
    return fighter;
}

void AmethystWandBullet::PlayExplosion(Vec2 place) {
    object().setPosition(place);
    setStuck(true);
}

void AmethystWandBullet::setStuck(bool stuck) {
    _isStuck = stuck;
    _bulletEffect->show(!stuck);
    _stuckEffect->show(stuck);
}

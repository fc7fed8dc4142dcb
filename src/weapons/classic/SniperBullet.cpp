#include "weapons/classic/SniperBullet.h"

#include "match/weapons/WeaponHit.h"
#include "network/match/Twin.h"

namespace {
const Registered<SniperBullet> registered("SniperBullet");
const Online<SniperBullet> online("NetworkSniperBullet", {{"ShowEffect", "RpcShowEffect"}},
                                  Moved::everywhere);
}  // namespace

void SniperBullet::describe(Fields& f) {
    StraightBullet::describe(f);
    f("_isSkillBullet", _isSkillBullet)("TimeCollision", TimeCollision);
    f("_prefabHumanEffect", _humanEffect.original)("_prefabNomalEffect", _nomalEffect.original);
    f.operation("ShowEffect", &SniperBullet::ShowEffect);
}

void SniperBullet::destroyed() {
    _humanEffect.destroy();
    _nomalEffect.destroy();
}

void SniperBullet::step() {
    --_tempTimeCollision;
    StraightBullet::step();
}

bool SniperBullet::OnTouch(const Object& touched) {
    if (!Game::damageCounts() || (_isSkillBullet && _tempTimeCollision > 0)) return false;
    const bool isHuman = StraightBullet::OnTouch(touched);
    announce(&SniperBullet::ShowEffect, isHuman, object().position2());
    if (!touched.hasTag("arme")) _tempTimeCollision = TimeCollision + 1;
    return isHuman;
}

bool SniperBullet::endsByTouch() const {
    return !_isSkillBullet && Game::damageCounts();
}
